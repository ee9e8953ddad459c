import { prepareLeg } from '@flight/components/flights/flightTimeline/leg-rules'
import { usePage } from '@flight/mixins'
import {
  getSearchCondition,
  getStepList,
  parseStored,
  type SearchCondition,
} from '@flight/services/localstorage'
import { useBackKey } from '@toolkit/back-key'
import { shallowRef } from 'vue'
import { forgetBooking } from './use-list-search'

const storedSearch = async () => parseStored(await getSearchCondition())

/** The records of a step's list, once they are there. */
export function useStepSearch(stepNum: number, load: () => Promise<SearchCondition | null> = storedSearch) {
  const { jumpBack } = usePage()
  const search = shallowRef<ReturnType<typeof prepareLeg>>()
  // Without a search there is no list that would listen.
  useBackKey(() => search.value || jumpBack())

  async function start() {
    const [query, steps] = [await load(), parseStored(await getStepList())]
    if (query?.type) search.value = prepareLeg(stepNum, query, steps)
  }

  forgetBooking()
  void start()
  return search
}
