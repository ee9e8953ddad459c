import { shallowReactive } from 'vue'

export interface Sheet<Content = void> {
  readonly isOpen: boolean
  /** What it was last opened with. It stays after closing, so that the sheet isn't empty while it slides out. */
  readonly content: Content | undefined
  open(content: Content): void
  close(): void
}

/** A sheet, dialog or panel that opens and closes. `changed` hears of real changes only. */
export function useSheet<Content = void>(changed?: (isOpen: boolean) => void): Sheet<Content> {
  const sheet = shallowReactive({
    isOpen: false,
    content: undefined as Content | undefined,
    open(content: Content) {
      sheet.content = content
      show(true)
    },
    close: () => show(false),
  })

  function show(isOpen: boolean) {
    if (sheet.isOpen === isOpen) return
    sheet.isOpen = isOpen
    changed?.(isOpen)
  }

  return sheet
}
