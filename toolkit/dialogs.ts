/*
 * Checks the message, fills in the titles and the duration that a caller leaves out, and hands
 * them to `modal`. Its callback settles the promise, except for a toast.
 */
import { modal } from '@engine/modal'

interface Dialog {
  message: string
  okTitle?: string
  cancelTitle?: string
}

const NO_MESSAGE = 'message is invalue !!!'

/** The phone's dialogs as promises. */
export const model = {
  async toast({ message, duration }: { message: string; duration?: number }) {
    if (!message) throw NO_MESSAGE
    // A duration of 0 becomes 2 as well. No callback is passed, so the promise doesn't wait for
    // the toast's end.
    modal.toast({ message, duration: duration || 2 })
  },

  alert({ message, okTitle = '确定' }: Dialog): Promise<string> {
    if (!message) return Promise.reject(NO_MESSAGE)
    return new Promise((resolve) => modal.alert({ message, okTitle }, resolve))
  },

  /** Fails with the answer when it is not the OK title. */
  confirm({ message, okTitle = '确定', cancelTitle = '取消' }: Dialog): Promise<string> {
    if (!message) return Promise.reject(NO_MESSAGE)
    // The two titles must differ: only the comparison with `okTitle` tells an OK from a cancel.
    return new Promise((resolve, reject) =>
      modal.confirm({ message, okTitle, cancelTitle }, (answer) =>
        answer === okTitle ? resolve(answer) : reject(answer),
      ),
    )
  },

  prompt({ message, okTitle = '确定', cancelTitle = '取消' }: Dialog): Promise<unknown> {
    if (!message) return Promise.reject(NO_MESSAGE)
    return new Promise((resolve) => modal.prompt({ message, okTitle, cancelTitle }, resolve))
  },
}
