import { loungeDetail, loungeDetailList, type LoungePass } from '@flight/services/lounge/services'
import type { AwardRecord, AwardsRequest } from '@flight/services/riceCarnival/services'
import { recordsOf } from '@flight/utils/records'
import { textOf } from '@toolkit/shapes'
import { defineStore } from '@toolkit/store'

type ListAnswer = Awaited<ReturnType<typeof loungeDetailList>>
type DetailAnswer = Awaited<ReturnType<typeof loungeDetail>>

/** Without an answer the status stays as it was, which is how the screens learn of it. */
const ignoreFailure = () => {}

/** The passes on both sides of the current one in a ring, so that the member can move on at once. */
function neighbours(ids: string[], current: string) {
  if (ids.length < 2) return []
  if (ids.length === 2) return ids.filter((id) => id !== current).slice(0, 1)
  const position = Math.max(0, ids.indexOf(current))
  return [ids.at(position - 1)!, ids[(position + 1) % ids.length]!]
}

/** The member's lounge passes and the one that is shown, for the life of the page. */
export const useLoungesDetail = defineStore('loungesDetail', {
  state: () => ({
    /** The `recordId` of the pass that is shown. */
    currentKey: '',
    /** -1 until the list has come. */
    resultCode: -1,
    /** -1 until any pass has come. */
    resultDetailCode: -1,
    totalSize: 0,
    data: [] as AwardRecord[],
    passes: new Map<string, LoungePass>(),
  }),

  getters: {
    /** The place of the current pass in the list, from 1. */
    current: ({ data, currentKey }) =>
      Math.max(1, data.findIndex(({ recordId }) => recordId === currentKey) + 1),
    loungeIds: ({ data }) => data,
    status: ({ resultCode }) => resultCode,
    statusDetail: ({ resultDetailCode }) => resultDetailCode,
    currentDetail: ({ passes, currentKey }): Partial<LoungePass> => passes.get(currentKey) ?? {},
    /** Everything in one record, each pass under its `recordId`. */
    loungeState: ({
      passes,
      currentKey,
      resultCode,
      resultDetailCode,
      totalSize,
      data,
    }): Record<string, unknown> => ({
      ...Object.fromEntries(passes),
      currentKey,
      resultCode,
      resultDetailCode,
      totalSize,
      data,
    }),
  },

  actions: {
    setCurrentKey(key: string) {
      this.currentKey = key
    },

    loungeList({ resultCode = -1, totalSize, data }: ListAnswer) {
      this.resultCode = resultCode
      this.totalSize = Number(totalSize) || 0
      this.data = recordsOf(data).map((award) => ({ ...award, recordId: textOf(award.recordId) }))
    },

    setDetail({ resultCode, data }: DetailAnswer) {
      if (resultCode !== 200 || !data) return
      this.resultDetailCode = 200
      this.passes.set(textOf(data.recordId), data)
    },

    getLoungeList(request: AwardsRequest) {
      return loungeDetailList(request)
        .then((answer) => {
          if (!Array.isArray(answer.data)) return
          this.loungeList(answer)
          const ids = this.data.map(({ recordId }) => recordId)
          for (const recordId of neighbours(ids, this.currentKey)) void this.getloungeDetail({ recordId })
        })
        .catch(ignoreFailure)
    },

    getloungeDetail(request: { recordId: string }) {
      return loungeDetail(request).then(this.setDetail).catch(ignoreFailure)
    },
  },
})
