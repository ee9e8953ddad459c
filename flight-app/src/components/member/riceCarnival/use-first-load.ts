import type { LoadPhase } from '@flight/utils/load-phase'
import { readonly, ref } from 'vue'

/** What a screen needs before it can show anything. `ask` tells whether it has come, or fails. */
export function useFirstLoad(ask: () => Promise<boolean>) {
  const phase = ref<LoadPhase | 'idle'>('idle')

  /** Does nothing while a load runs or after one has succeeded. */
  async function load() {
    if (phase.value === 'loading' || phase.value === 'done') return
    phase.value = 'loading'
    phase.value = (await ask().catch(() => false)) ? 'done' : 'failed'
  }

  return { phase: readonly(phase), load }
}
