/** One page that a script can open. `path` is its route in the web build, `jsPath` its bundle without the file extension. */
export interface RoutePage {
  readonly title: string
  readonly path: string
  readonly jsPath: string
}

const pages = {
  hotel: { title: '酒店', path: '/hotel', jsPath: 'views/HotelIndex' },
  hotelResult: { title: '酒店列表', path: '/hotelresult', jsPath: 'views/HotelResult' },
  hotelResultDetail: { title: '酒店详情', path: '/hotelresultdetail', jsPath: 'views/HotelResultDetail' },
  DetailDescription: { title: '', path: '/detaildescription', jsPath: 'views/DetailDescription' },
  DetailPolicy: { title: '', path: '/detailpolicy', jsPath: 'views/DetailDescription' },
  DetailFacility: { title: '', path: '/detailfacility', jsPath: 'views/DetailDescription' },
  hotelBooking: { title: '预定', path: '/hotelbooking', jsPath: 'views/booking/HotelBooking' },
  hotelEditContact: { title: '联系人', path: '/hotelEditContact', jsPath: 'views/booking/HotelEditContact' },
  hotelSelectContact: {
    title: '联系人',
    path: '/hotelSelectContact',
    jsPath: 'views/booking/HotelSelectContact',
  },
  hotelDetailPics: { title: '酒店图片', path: '/hoteldetailpics', jsPath: 'views/HotelDetailPics' },
  picsPreviewer: { title: '图片详情', path: '/picspreviewer', jsPath: 'views/PicsPreviewer' },
  QA: { title: 'Zyvra酒店问答', path: '/QA', jsPath: 'views/Q&A' },
  hotelPOI: { title: 'POI搜索页', path: '/hotelPOI', jsPath: 'views/HotelPOI' },
  detailFilter: { title: '筛选', path: '/detailFilters', jsPath: 'views/DetailFilters' },
  memberCashback: { title: '我的返现', path: '/memberCashback', jsPath: 'views/cashback/memberCashback' },
  cashbackDetail: { title: '返现明细', path: '/cashbackDetail', jsPath: 'views/cashback/cashbackDetail' },
  webview: { title: '网页', path: '/webview', jsPath: 'views/cashback/webview' },
  bookingTerm: { title: '预订条款', path: '/bookingTerm', jsPath: 'views/booking/HotelBookingTerm' },
  invoice: { title: '电子发票', path: '/invoice', jsPath: 'views/booking/invoice' },
  coupons: { title: '电子发票', path: '/coupons', jsPath: 'views/booking/coupons' },
  roomchoose: { title: '房间配置', path: '/roomchoose', jsPath: 'views/roomchoose' },
  historical: { title: '历史足迹', path: '/historical', jsPath: 'views/HistoricalRecords' },
  pathfindingCard: { title: '问路卡', path: '/pathfindingCard', jsPath: 'views/pathfindingCard' },
} as const satisfies Record<string, RoutePage>

export type PageKey = keyof typeof pages

export const routerPage: Readonly<Record<PageKey, RoutePage>> = pages
