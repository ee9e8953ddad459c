import type { PageInstance } from '@engine/bridge'
import { keepKeyboard } from './keyboard'
import { showNotice } from './notice'

export type PageAnimation = 'right' | 'bottom' | 'rotate' | 'none'

interface Card {
  address: string
  frame: HTMLIFrameElement
  animation: PageAnimation
  instance?: PageInstance
  isSwipeBackEnabled: boolean
}

/** A page of the host's own that the page below it has to close. */
interface HostPage {
  route: string
  over: Card | undefined
  close: () => void
}

const MILLISECONDS = 300
const EDGE = 40
const SWIPE_DISTANCE = 120

/** Where a card stands before it enters and after it leaves. */
const OUTSIDE: Record<PageAnimation, string> = {
  right: 'translateX(100%)',
  bottom: 'translateY(100%)',
  rotate: 'perspective(2000px) rotateY(90deg)',
  none: 'none',
}
/** A covered page gives way a little, so that the new one seems to lie on top. */
const COVERED = 'translateX(-25%)'

const withoutQuery = (address: string) => address.split('?')[0]!.split('#')[0]

const rootOf = ({ frame }: Card) => frame.contentDocument?.getElementById('root')

const isAnimation = (name: unknown): name is PageAnimation => typeof name === 'string' && name in OUTSIDE

/** A double tap on the way to a page would press what comes up there. */
const pauseTaps = ({ contentDocument }: HTMLIFrameElement) =>
  void contentDocument?.documentElement.animate({ pointerEvents: ['none', 'none'] }, MILLISECONDS)

/** The pages of the phone, one frame each; covered pages live on and are only hidden. */
export class PageStack {
  private cards: Card[] = []
  private hostPage?: HostPage

  constructor(
    private readonly screen: HTMLElement,
    private readonly events: { changed: () => void; back: () => void },
  ) {}

  get addresses() {
    return this.cards.map(({ address }) => address)
  }

  get top() {
    return this.cards.at(-1)
  }

  /** The name of the host's own page, while that is the one on top. */
  get hostRoute() {
    return this.hostPage?.over === this.top ? this.hostPage?.route : undefined
  }

  /** A page that still loads, stayed empty or gave way to a notice can't answer the back key. */
  get isTopDrawn() {
    return !!this.top && !!rootOf(this.top)?.childElementCount
  }

  attach(page: Window, instance: PageInstance) {
    const card = this.cardOf(page)
    if (!card) return
    card.instance = instance
    if (card !== this.top) instance.disappear()
    // It has just taken the place of another page.
    else if (this.screen.querySelector('.leaving')) pauseTaps(card.frame)
  }

  enableSwipeBack(page: Window, isEnabled: boolean) {
    const card = this.cardOf(page)
    if (card) card.isSwipeBackEnabled = isEnabled
  }

  push(address: string, animation: unknown = 'right') {
    const covered = this.top
    const card = this.createCard(address, animation)
    this.cards.push(card)
    covered?.instance?.disappear()
    this.enter(card, covered)
    this.changed()
  }

  /** Closes all pages at once, without a look back. */
  clear() {
    this.close(this.cards.splice(0), 0)
    this.screen.replaceChildren()
  }

  pop() {
    if (!this.hostRoute) return this.popTo(this.cards.length - 2)
    this.hostPage?.close()
    this.hostPage = undefined
    if (this.top) this.showAgain(this.top)
  }

  /** Counts a page of the host's own as the top one, so that the next step back is its end. Returns its removal. */
  hold(route: string, close: () => void) {
    const held = (this.hostPage = { route, over: this.top, close })
    this.top?.instance?.disappear()
    return () => {
      if (this.hostPage !== held) return
      this.hostPage = undefined
      if (held.over && held.over === this.top) this.showAgain(held.over)
    }
  }

  /** A page that was opened by a link has nothing below it to return to, and closes alone. */
  popToUrl(address: string) {
    const index = this.cards.findLastIndex((card) => withoutQuery(card.address) === withoutQuery(address))
    if (index < 0) this.pop()
    else if (index < this.cards.length - 1) this.popTo(index)
  }

  replace(address: string, animation: unknown = 'none') {
    this.replaceAt(this.cards.length - 1, address, animation)
  }

  replaceAt(index: number, address: string, animation: unknown = 'none') {
    const replaced = this.cards[index]
    if (!replaced) return
    const card = this.createCard(address, animation)
    this.cards[index] = card
    this.close([replaced], card === this.top ? MILLISECONDS : 0)
    if (card === this.top) this.enter(card)
    else this.hide(card)
    this.changed()
  }

  replaceByUrl(address: string, target: string) {
    this.replaceAt(
      this.cards.findLastIndex((card) => withoutQuery(card.address) === withoutQuery(target)),
      address,
    )
  }

  resetTo(addresses: string[], animation: unknown = 'none') {
    const closed = this.cards
    this.cards = addresses.map((address) => this.createCard(address, animation))
    for (const card of this.cards.slice(0, -1)) this.hide(card)
    this.close(closed.slice(0, -1), 0)
    this.close(closed.slice(-1), MILLISECONDS, this.top ? undefined : OUTSIDE.right)
    if (this.top) this.enter(this.top)
    this.changed()
  }

  /** A page of the host's own lies on top until it is closed. */
  async cover<Value>(closed: Promise<Value>): Promise<Value> {
    const covered = this.top
    covered?.instance?.disappear()
    const value = await closed
    if (covered && covered === this.top) this.showAgain(covered)
    return value
  }

  emit(event: string, payload?: unknown) {
    for (const card of [...this.cards]) card.instance?.receive(event, payload)
  }

  emitToTop(event: string) {
    this.top?.instance?.receive(event, undefined)
  }

  private popTo(index: number) {
    if (!this.cards.length) return
    const closed = this.cards.splice(index + 1)
    const leaving = closed.at(-1)!
    const shown = this.top
    this.close(closed.slice(0, -1), 0)
    this.close([leaving], MILLISECONDS, OUTSIDE[leaving.animation])
    this.changed()
    if (!shown) return
    shown.frame.style.visibility = 'visible'
    shown.frame.style.transform = 'none'
    pauseTaps(shown.frame)
    this.showAgain(shown)
  }

  /** Only the page on top takes keys; the covered ones are still there for their scripts. */
  private changed() {
    for (const card of this.cards) card.frame.inert = card !== this.top
    this.events.changed()
  }

  private showAgain({ instance }: Card) {
    instance?.appear()
    instance?.receive('notifyPop', undefined)
  }

  private createCard(address: string, animation: unknown): Card {
    const frame = document.createElement('iframe')
    frame.className = 'page'
    frame.title = withoutQuery(address)!.split('/').pop()!
    frame.src = address
    const card: Card = {
      address: frame.src,
      frame,
      animation: isAnimation(animation) ? animation : 'none',
      isSwipeBackEnabled: true,
    }
    frame.addEventListener('load', () => this.watch(card))
    this.removeLeaving(card.address)
    this.screen.append(frame)
    return card
  }

  private cardOf(page: Window) {
    return this.cards.find(({ frame }) => frame.contentWindow === page)
  }

  private enter(card: Card, covered?: Card) {
    const { frame, animation } = card
    frame.style.transform = OUTSIDE[animation]
    void frame.offsetWidth
    frame.style.transform = 'none'
    if (!covered) return
    if (animation === 'right') covered.frame.style.transform = COVERED
    setTimeout(() => covered !== this.top && this.hide(covered), animation === 'none' ? 0 : MILLISECONDS)
  }

  private hide({ frame }: Card) {
    frame.style.visibility = 'hidden'
  }

  /** Takes pages off the screen; their scripts end with their frames. */
  private close(cards: Card[], delay: number, transform?: string) {
    for (const { frame, instance } of cards) {
      instance?.disappear()
      frame.inert = true
      frame.classList.add('leaving')
      if (transform) frame.style.transform = transform
      if (delay) setTimeout(() => frame.remove(), delay)
      else frame.remove()
    }
  }

  /** An address finds one frame, also when its page opens again while it still moves away. */
  private removeLeaving(address: string) {
    for (const frame of this.screen.querySelectorAll<HTMLIFrameElement>('.leaving'))
      if (frame.src === address) frame.remove()
  }

  /** Scripts run before a frame has loaded, so a page that shows nothing by then has failed. */
  private watch(card: Card) {
    const page = card.frame.contentWindow
    // On the web a page can send its frame on to another site.
    if (!page || withoutQuery(card.frame.contentDocument?.URL ?? '') !== withoutQuery(card.address)) return
    keepKeyboard(card.frame)
    if (rootOf(card)?.hasChildNodes()) return this.listenForSwipe(page, card)
    showNotice(page.document, card.address, this.events.back)
  }

  /** A browser takes the pointer events of a finger away once it moves, but not its touch events. */
  private listenForSwipe(page: Window, card: Card) {
    let start: number | undefined
    const begin = (x: number) => (start = x < EDGE ? x : undefined)
    const end = (x: number) => {
      const isSwipe = start !== undefined && x - start > SWIPE_DISTANCE
      start = undefined
      if (isSwipe && card.isSwipeBackEnabled) this.events.back()
    }
    page.addEventListener('mousedown', ({ clientX }) => begin(clientX), true)
    page.addEventListener('mouseup', ({ clientX }) => end(clientX), true)
    page.addEventListener('touchstart', ({ touches }) => begin(touches[0]!.clientX), {
      capture: true,
      passive: true,
    })
    page.addEventListener('touchend', ({ changedTouches }) => end(changedTouches[0]!.clientX), true)
  }
}
