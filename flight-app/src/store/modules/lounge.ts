/*
 * Holds one offer of lounge passes and works out what the wanted number of them costs in points.
 * `exchangeLoungeInfo` sends the request and passes the answer to `setHasGetLoungeInfo`, which
 * replaces the whole offer. The inputs then change the number and the contact in place, and the
 * getters recompute the totals from them. Input made before an answer arrives is lost, because the
 * answer starts the offer again.
 */
import { getLoungeInfo } from '@flight/services/lounge/services'
import { defineStore } from '@toolkit/store'

type OfferAnswer = Awaited<ReturnType<typeof getLoungeInfo>>

const AREA_CODE = '86'

const emptyContact = () => ({
  contactName: '',
  lastName: '',
  firstName: '',
  phoneNum: '',
  address: '',
  email: '',
  countryCode: AREA_CODE,
})

/** `number` is how many passes the member wants, `cost` the points for each. */
const emptyOffer = () => ({
  cost: 0,
  amount: 0,
  number: 1,
  memberFlyRiceRemain: 0,
  name: '',
  remark: '',
  worth: '' as number | '',
  aliasId: '',
  unitTitle: '',
  unitStr: '',
  attention: '',
  expireDateStr: '',
  contactInfo: emptyContact(),
})

type Offer = ReturnType<typeof emptyOffer>

/**
 * Takes numeric text as well and cuts toward zero, so "2.7" counts as 2.
 */
const wholeNumber = (value: number | string) => Math.trunc(Number(value))
const totalCost = ({ number, cost }: Offer) => wholeNumber(number) * wholeNumber(cost)

/** An offer of lounge passes for points, with the member who takes it. */
export const useLounge = defineStore('lounge', {
  state: () => ({
    /** -1 until an offer has come. */
    resultCode: -1,
    data: emptyOffer(),
  }),

  getters: {
    status: ({ resultCode }) => resultCode,
    cost: ({ data }) => data.cost,
    amount: ({ data }) => data.amount,
    memberFlyRiceRemain: ({ data }) => data.memberFlyRiceRemain,
    aliasId: ({ data }) => data.aliasId,
    unitTitle: ({ data }) => data.unitTitle,
    unitStr: ({ data }) => data.unitStr,
    expireDateStr: ({ data }) => data.expireDateStr,
    selectAmount: ({ data }) => data.number,
    deductionFly: ({ data }) => totalCost(data),
    // Goes below zero when the points do not suffice: 650 points less 4 passes at 200 give -150.
    exchangeRemainFly: ({ data }) => wholeNumber(data.memberFlyRiceRemain) - totalCost(data),
    lastName: ({ data }) => data.contactInfo.lastName || '',
    firstName: ({ data }) => data.contactInfo.firstName || '',
    phoneNum: ({ data }) => data.contactInfo.phoneNum || '',
    countryCode: ({ data }) => data.contactInfo.countryCode || AREA_CODE,
  },

  actions: {
    exchangeLoungeInfo(request: Parameters<typeof getLoungeInfo>[0]) {
      // Without an answer the offer stays as it was.
      getLoungeInfo(request).then(this.setHasGetLoungeInfo, () => {})
    },

    setHasGetLoungeInfo({ resultCode = -1, data }: OfferAnswer) {
      // The defaults come first, so that a contact field which the answer leaves out still exists.
      const contactInfo = { ...emptyContact(), ...data?.contactInfo }
      // `number` and `contactInfo` stand after the answer's fields, or the spread would overwrite
      // them.
      this.data = { ...emptyOffer(), ...data, number: 1, contactInfo }
      this.resultCode = resultCode
    },

    setAmount({ value }: { value: number }) {
      this.data.number = value
    },

    setChangeUser({ type, value }: { type: keyof Offer['contactInfo']; value: string }) {
      this.data.contactInfo[type] = value
    },
  },
})
