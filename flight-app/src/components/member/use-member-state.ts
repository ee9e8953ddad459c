import { effectScope, onScopeDispose, readonly, ref, shallowRef } from 'vue'
import { isLoggedIn, storedGuid } from './use-member-login'

/** What a page shows of its member. Another member begins with nothing, and a visitor stays with nothing. */
export function useMemberState<State extends object>(create: () => State) {
  let scope = effectScope(true)
  const state = shallowRef(scope.run(create)!)
  const guid = ref('')

  /** Comes before each refresh, since pages outlive logins. */
  async function followLogin() {
    const current = (await isLoggedIn()) ? await storedGuid() : ''
    if (current === guid.value) return
    guid.value = current
    scope.stop()
    scope = effectScope(true)
    state.value = scope.run(create)!
  }

  onScopeDispose(() => scope.stop())

  return { state, guid: readonly(guid), followLogin }
}
