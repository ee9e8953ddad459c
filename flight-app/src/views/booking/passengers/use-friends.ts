/*
 * Invites friends to enter their data through a shared link, and later offers the caller those who
 * did. share fetches a session key and opens the host's share dialog with it; offerAmong matches
 * the friends' list against new passengers and opens the arrivals sheet; confirming that sheet
 * hands the guids to tick. A failed request is only logged.
 */
import { mUrl } from '@flight/constants/constants'
import { settings } from '@flight/constants/settings'
import { usePage } from '@flight/mixins'
import type { Passenger } from '@flight/services/booking/records'
import { getPassengerShareKey, getPassengerShareList } from '@flight/services/booking/services'
import EventService from '@flight/services/event/service'
import { openShare } from '@flight/services/native/services'
import { useSheet } from '@toolkit/sheet'
import { useTapLock } from '@toolkit/tap-lock'

const SHARE_TYPE = 3

/** Friends fill in their own data through a link; those who did are shown once, and then ticked. */
export function useFriends(domestic: boolean, tick: (guids: string[]) => void) {
  const { getQuery, t } = usePage()
  const invitation = useSheet((isOpen) => isOpen && EventService.mobEventClick('friend_botton'))
  const arrivals = useSheet<Passenger[]>()
  const lock = useTapLock()

  async function share() {
    EventService.mobEventClick('friend_new_botton')
    const answer = await getPassengerShareKey().catch(() => undefined)
    // Falsy unless the answer is a 200 that carries a key, so a rejected request, another code and
    // a missing key all take the same branch below.
    const sessionKey = answer?.resultCode === 200 && answer.data?.sessionKey
    if (sessionKey)
      void openShare({
        shareType: SHARE_TYPE,
        url: `${mUrl}#/addPassenger?sessionKey=${sessionKey}&domestic=${domestic}`,
        title: t('passenger_share_title')!,
        content: getQuery('shareDesc') || '',
        iconUrl: settings.pictures.appIcon,
      })
    else console.log('No key for the invitation')
    // Closes the sheet whether or not a key was found.
    invitation.close()
  }

  /** Shows those of the passengers who are new in the list that friends have filled in. */
  async function offerAmong(newcomers: Passenger[]) {
    const answer = await getPassengerShareList().catch(() => undefined)
    if (answer?.resultCode !== 200 || !Array.isArray(answer.data)) return console.log('No list of friends')
    // Newcomers A and B against friends B and C leave B. The optional access lets an empty entry
    // in the answer pass without an error.
    const friends = answer.data.filter((friend) => newcomers.some(({ guid }) => guid === friend?.guid))
    // No match opens no sheet and counts no event.
    if (!friends.length) return
    arrivals.open(friends)
    EventService.mobEventMapClick('friend_message_value', 'friend_message_value', friends.length)
  }

  function selectPassengersByShare() {
    // Needs the sheet that offerAmong has opened, because its content is taken for granted; the
    // guids are read before the sheet closes.
    tick(arrivals.content!.map(({ guid }) => guid))
    arrivals.close()
  }

  return {
    invitation,
    arrivals,
    // Locked, as share waits for the gateway before the dialog appears and a further tap could
    // come meanwhile.
    shareAddPassenger: () => lock.run(share),
    offerAmong,
    selectPassengersByShare,
  }
}
