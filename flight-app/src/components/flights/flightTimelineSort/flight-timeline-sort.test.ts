// @vitest-environment happy-dom
import { legSorts, sortOptions } from '@flight/utils/service/timeline/step-options'
import { mount } from '@vue/test-utils'
import { expect, it } from 'vitest'
import FlightTimelineSort from './flight-timeline-sort.vue'

it('leaves the choice in the options of its owner, who closes it', async () => {
  const sortTypeData = sortOptions(legSorts, 'ZH')
  const modal = mount(FlightTimelineSort, { props: { sortTypeData } })
  // Finds a button by how its text begins; without a match the test fails here.
  const press = (name: string) =>
    modal
      .findAll('button')
      .find((button) => button.text().startsWith(name))!
      .trigger('click')

  await press('最快')
  expect(sortTypeData.filter(({ selected }) => selected).map(({ content }) => content)).toEqual(['最快'])
  // A choice only changes `selected` in the array that was passed in, so the owner sees it without
  // an event.
  expect(modal.emitted('sortModal')).toBeUndefined()
  await press('确认')
  await modal.trigger('click')
  // One event for the button and one for the click on the root. A button click that also counted
  // as a click on the root would make three.
  expect(modal.emitted('sortModal')).toEqual([['close'], ['close']])
})
