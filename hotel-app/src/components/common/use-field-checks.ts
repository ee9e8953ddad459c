/*
 * Checks the fields of an input row and holds an error for each of its two places. Names are
 * judged by local rules alone; an email or a phone number that passes them goes on to the server.
 * Server answers come late, so they count only while no newer check has begun and neither the
 * first value nor the area code has changed.
 */
import { modal } from '@engine/modal'
import { hotelData, type ResultAnswer } from '@hotel/services/hotel-data'
import { useNewest } from '@toolkit/newest'
import { reactive, watch } from 'vue'
import { emailError, nameError, phoneError, type FieldEntry } from './hotel-input-rules'

const EMPTY_FIELD = 400

const PHONE = { unknownCode: 401, unknownText: '该手机号不存在', subject: 'Phone' }
const EMAIL = { unknownCode: 402, unknownText: '该邮箱不存在', subject: 'Email' }

/** The errors of a row's two fields. Only a given name is the second one's. */
export function useFieldChecks(entries: () => FieldEntry[], countryCode: () => string) {
  const errors = reactive([
    { text: '', isShown: false },
    { text: '', isShown: false },
  ])
  const serverChecks = useNewest()
  // The watcher runs synchronously, so a pending answer is void from the moment of the change and
  // cannot slip in before Vue's next flush.
  watch([() => entries()[0]?.value, countryCode], serverChecks.drop, { flush: 'sync' })

  const setError = (index: number, text: string) => void (errors[index] = { text, isShown: text !== '' })

  async function checkAtServer(error: string, ask: () => Promise<ResultAnswer>, kind: typeof PHONE) {
    // This comes before the local verdict, so that an older answer cannot replace a new local
    // error.
    const isNewest = serverChecks.begin()
    setError(0, error)
    if (error) return
    // A failed request counts as no answer, and the field stays without an error.
    const answer = await ask().catch(() => undefined)
    if (!answer || !isNewest()) return
    if (answer.resultCode === 200) setError(0, '')
    else if (answer.resultCode === kind.unknownCode) setError(0, kind.unknownText)
    else if (answer.resultCode === EMPTY_FIELD) modal.toast({ message: '系统开小差了，请重试~', duration: 2 })
    else console.log(`${kind.subject} Interface Error`, answer.resultCode)
  }

  const checks = {
    lastName: (value: string) => setError(0, nameError(value, entries()[0]?.nameType)),
    // Both names follow the mode of the first entry.
    firstName: (value: string) => setError(1, nameError(value, entries()[0]?.nameType)),
    email: (email: string) =>
      void checkAtServer(emailError(email), () => hotelData.emailVerification({ email }), EMAIL),
    phone(mobile: string) {
      // Read once, so that the local rule and the server judge the number under the same code.
      const areaCode = countryCode()
      void checkAtServer(
        phoneError(mobile, areaCode),
        () => hotelData.mobileVerification({ areaCode, mobile }),
        PHONE,
      )
    },
  }

  return { errors, checks, clearErrors: () => errors.forEach((_, index) => setError(index, '')) }
}
