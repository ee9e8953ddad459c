import type { Routes } from '../service'
import { addSampleMember } from '../world/members'
import { openSession } from '../world/sessions'

export const routes: Routes = {
  /** For scripts that change a member's data and must not disturb each other. */
  'POST /sample-member': () => {
    const member = addSampleMember()
    return { member, session: openSession(member) }
  },
}
