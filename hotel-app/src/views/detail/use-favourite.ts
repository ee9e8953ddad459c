/*
 * Keeps the member id and the favourite mark of the open hotel, and changes the mark through the
 * service. askMember has to run first: until it has found an id, a tap on an unmarked hotel leads
 * to the login page instead of a request. The mark moves only after the service confirms with 200,
 * and the result is told in a toast of one or two lines.
 */
import { hotelData } from '@hotel/services/hotel-data'
import { useDetailStore } from '@hotel/store/hotel-detail'
import { askMemberId, useLoginPage } from '@hotel/utils/member'
import { getQueryStringByName as getQuery } from '@toolkit/addresses'
import { useNewest } from '@toolkit/newest'
import { useToast } from '@toolkit/toast'
import { computed, readonly, ref } from 'vue'

type ToastLines = [string, string?]

const TOO_FREQUENT: ToastLines = ['您的操作太频繁']
/**
 * Keyed by the result code of the service; a code that isn't listed gets the general failure text
 * in addCollection.
 */
const ADD_ANSWERS: Record<number, ToastLines> = {
  200: ['收藏成功', '可到“我的收藏”查看'],
  601: ['收藏失败', '最多只能收藏10家酒店'],
  602: TOO_FREQUENT,
}

/** The member, and whether the hotel is one of their favourites. A request that fails changes nothing. */
export function useFavourite() {
  const store = useDetailStore()
  const { toast, showToast } = useToast()
  const questions = useNewest()
  const askToLogIn = useLoginPage()
  const guid = ref('')
  const favoriteCollection = ref(false)
  const secondLine = ref('')

  const subject = () => ({ userId: guid.value, hotelId: store.hotelId })

  function tell([first, second = '']: ToastLines) {
    // Set on each toast, so that a one-line message doesn't show the second line of the one
    // before.
    secondLine.value = second
    showToast(first)
  }

  async function askMember() {
    // An empty answer keeps the id that was known before.
    guid.value = (await askMemberId()) || guid.value
    if (!guid.value) return
    const isNewest = questions.begin()
    const answer = await hotelData.favoriteCollectionHotel(subject()).catch(() => undefined)
    // An answer without a result code says nothing about the mark, so the mark stays as it is.
    if (isNewest() && answer?.resultCode) favoriteCollection.value = Boolean(answer.favorite)
  }

  /** An answer that is still on its way tells how it was before. */
  function mark(isFavourite: boolean) {
    questions.drop()
    favoriteCollection.value = isFavourite
  }

  async function logIn() {
    // Logging in reads the member's mark but adds nothing; the hotel is added by a further tap.
    if (await askToLogIn()) await askMember()
  }

  async function addCollection() {
    if (!guid.value) return logIn()
    // A price of '399.5' in the address is sent as 399, and a missing one as null.
    const price = parseInt(getQuery('price'))
    const request = {
      ...subject(),
      checkInDate: store.formData?.checkInDate,
      checkOutDate: store.formData?.checkOutDate,
      referPrice: Number.isNaN(price) ? null : price,
    }
    const answer = await hotelData.addCollectionHotel(request).catch(() => undefined)
    if (!answer) return
    if (answer.resultCode === 200) mark(true)
    tell(ADD_ANSWERS[Number(answer.resultCode)] ?? ['收藏失败，请重试'])
  }

  async function removeCollection() {
    const answer = await hotelData.removeCollectionHotel(subject()).catch(() => undefined)
    if (!answer) return
    if (answer.resultCode === 200) mark(false)
    tell(answer.resultCode === 200 ? ['已取消收藏'] : TOO_FREQUENT)
  }

  return {
    guid: readonly(guid),
    favoriteCollection: readonly(favoriteCollection),
    collectionToast: computed(() => ({ ...toast, content2: secondLine.value })),
    askMember,
    toggleCollection: () => (favoriteCollection.value ? removeCollection() : addCollection()),
  }
}
