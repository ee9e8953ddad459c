import type { EventModule, LangModule, MyModule, PageModule } from '@engine/host-modules'
import { shareLogin } from '../account'
import { addressOf } from '../bundles'
import type { PageStack } from '../page-stack'
import { ask, tell } from '../panel'
import { settings } from '../settings'
import { login } from './login'

const nothing = () => undefined

/** The calls are written down with all others; there is no service to send them to. */
export const eventModule: Required<EventModule> = {
  baiduMobViewDidAppearWithTitle: nothing,
  baiduMobViewDidDisappearWithTitle: nothing,
  mobEventClick: nothing,
  mobEventLabelClick: nothing,
  mobEventMapClick: nothing,
}

export const langModule: Required<LangModule> = {
  getLang: (callback) => callback({ lang: settings.lang }),
}

export const myModule: Required<MyModule> = {
  jsBack: (callback) => callback('jsBack'),
  openNative: () => void tell('Native page'),
  openNative2: (parameters) => void tell('Native page', parameters),
}

const CITIES = [
  { code: '3287346', name: '广州', international: false },
  { code: '3145', name: '北京', international: false },
  { code: '3147', name: '上海', international: false },
  { code: '3168', name: '新加坡', international: true },
]

async function chooseStay(parameters: unknown, callback: (answer: unknown) => void) {
  const { checkInDate = '', checkOutDate = '' } = (parameters ?? {}) as Record<string, string>
  const { button, values } = await ask({
    title: '入住与离店 · Check-in and check-out',
    fields: [
      { name: 'checkInDate', label: '入住 · Check-in', type: 'date', value: checkInDate },
      { name: 'checkOutDate', label: '离店 · Check-out', type: 'date', value: checkOutDate },
    ],
    buttons: [{ label: '确定 · Done', value: 'done' }],
  })
  if (button && values.checkInDate! < values.checkOutDate!) callback(values)
}

async function chooseHotelCity(callback: (answer: unknown) => void) {
  const { button } = await ask({
    title: '城市 · City',
    buttons: CITIES.map(({ name, code }) => ({ label: name, value: code })),
  })
  const city = CITIES.find(({ code }) => code === button)
  if (city) callback({ regionId: city.code, nameCn: city.name, international: city.international })
}

function openAccount(stack: PageStack) {
  shareLogin()
  stack.push(addressOf('member'))
}

export function pageModule(stack: PageStack): Required<PageModule> {
  return {
    openPage(_, name, parameters, callback = nothing) {
      if (name === 'calendar_check_in' || name === 'calendar_check_out') void chooseStay(parameters, callback)
      else if (name === 'city') void chooseHotelCity(callback)
      else if (name === 'login') void login().then((isLoggedIn) => callback({ login: isLoggedIn }))
      else if (name === 'flights') stack.push(addressOf('flights'))
      else if (name === 'member') openAccount(stack)
      else void stack.cover(tell(name, JSON.stringify(parameters, undefined, 1)))
    },
    showHotelMap: (hotel) => void tell('地图 · Map', JSON.stringify(hotel, undefined, 1)),
    showHotelRecommend: (cityName) => void tell('推荐 · Recommended', cityName),
  }
}
