/*
 * Turns the pages' navigation calls into changes of the shared page stack. Most calls pass
 * straight through, while the shortcuts at the end reset the stack to fixed pages. The last
 * address of the stack is the page on top.
 */
import type { NavigatorModule } from '@engine/host-modules'
import { addressOf } from '../bundles'
import type { PageStack } from '../page-stack'
import { settings } from '../settings'

/**
 * The last part of the path without ".html": a path ending in "/flights.html" gives "flights",
 * whatever its query. No address counts as "home".
 */
const routeName = (address: string | undefined) =>
  address
    ? new URL(address).pathname
        .split('/')
        .pop()!
        .replace(/\.html$/, '')
    : 'home'

export function navigatorModule(stack: PageStack): Required<NavigatorModule> {
  return {
    push(address, animation, callback) {
      // A page may leave out the animation and pass its callback second. The movement is then
      // empty and becomes "right".
      const [movement, answer] = typeof animation === 'function' ? ['', animation] : [animation, callback]
      stack.push(address, movement || 'right')
      answer?.('success')
    },
    pop(_, callback) {
      stack.pop()
      callback?.('success')
    },
    popToUrl(address) {
      // The flight home is always there for the pages, also when the start screen has led past it.
      const isHome = (other: string) => routeName(other) === routeName(addressOf('flights'))
      // With no flight home in the stack there is nothing to go back to, so the home becomes its
      // only page. Homes are compared by route name, so a different query doesn't matter.
      if (isHome(address) && !stack.addresses.some(isHome)) stack.resetTo([address])
      else stack.popToUrl(address)
    },
    replace: (address, animation) => stack.replace(address, animation),
    // The stack takes the index first, the page passes it last.
    replaceAtIndex: (address, index) => stack.replaceAt(index, address),
    replaceByUrl: (address, replaced) => stack.replaceByUrl(address, replaced),
    resetTo: (addresses, animation) => stack.resetTo(addresses, animation),
    // Only iOS tells its route; elsewhere nobody asks.
    getCurrentRoute: (callback) =>
      callback(settings.platform === 'ios' ? (stack.hostRoute ?? routeName(stack.addresses.at(-1))) : ''),
    goToFlightHome: () => stack.resetTo([addressOf('flights')]),
    // The flight home lies below the timeline, so the way back from there leads to it.
    goToFlightTimeline: () => stack.resetTo([addressOf('flights'), addressOf('timelineStepOne')]),
    popToHotelFrontPage: () => stack.resetTo([addressOf('hotel/hotel')]),
  }
}
