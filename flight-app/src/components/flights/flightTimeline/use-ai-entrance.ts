import type { ScrollEvent } from '@engine/elements/ScrollView.vue'
import { hostModule } from '@engine/host-module'
import { isPageVisible } from '@engine/page'
import { TripTypeEnum } from '@flight/constants/enum_types_constant'
import { usePage } from '@flight/mixins'
import EventService from '@flight/services/event/service'
import type { SearchCondition } from '@flight/services/localstorage'
import { readonly, ref } from 'vue'

/** Nearer to the top of the list the banner does the button's work. */
const TOP_DISTANCE = 150

/** The ways to the host's recommendations: a banner above the flights, and a button that comes as people read on. */
export function useAiEntrance(query: SearchCondition, sessionAge: () => number, opening: () => void) {
  const { lang, platform, validNetwork } = usePage()
  const native = hostModule('nativeModule')

  /** Which banner the host tries out, in Chinese only. */
  const aiEntrances = ref<number>()
  if (lang.value === 'ZH')
    native.abTestNew?.('aiEntrance', (variant) => (aiEntrances.value = parseInt(String(variant))))

  const newShowAIHelperBtnView = ref(false)
  const isButtonAside = ref(true)
  let scrollOffset = 0

  /** Runs at each movement of the list, so that it must cost nothing as long as the button stays where it is. */
  function followScroll({ contentOffset: { y } }: ScrollEvent) {
    const isReadingOn = y < scrollOffset
    scrollOffset = y
    if (y >= -TOP_DISTANCE) {
      isButtonAside.value = true
    } else if (isReadingOn) {
      isButtonAside.value = false
      newShowAIHelperBtnView.value = true
    }
  }

  /** A change of the list sends the button away. Without a network the member is told instead of the change. */
  async function networkHandle(change: () => void) {
    newShowAIHelperBtnView.value = false
    if (await validNetwork(true)) change()
  }

  const openFromButton = () => openAIHelper(['ai15_entrance1'])
  const openFromBanner = () =>
    openAIHelper(['ai15_entrance2', String(aiEntrances.value ?? ''), 'entrance_top_click'])

  function openAIHelper(events: string[]) {
    // A second tap can come while the host's page is on its way.
    if (!isPageVisible()) return
    for (const event of events) EventService.mobEventClick(event)
    const { sessionId = '', tripType, depDate, returnDate } = query
    const backDate = tripType === TripTypeEnum.RoundTrip ? returnDate : ''
    const durationTime = sessionAge()
    const ignoreAnswer = () => {}
    opening()
    if (platform === 'ios') native.pushToAiController?.(sessionId, depDate, backDate, ignoreAnswer)
    if (platform === 'android')
      hostModule('pageModule').openPage?.(
        '',
        'aiRecommend',
        { sessionId, durationTime, goDate: depDate, backDate },
        ignoreAnswer,
      )
  }

  return {
    aiEntrances,
    newShowAIHelperBtnView: readonly(newShowAIHelperBtnView),
    isButtonAside,
    hideButton: () => void (newShowAIHelperBtnView.value = false),
    followScroll,
    networkHandle,
    openFromButton,
    openFromBanner,
  }
}
