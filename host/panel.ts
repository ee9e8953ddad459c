import { webAddress } from '@engine/web-address'
import { shallowRef } from 'vue'

export interface PanelField {
  name: string
  label: string
  type?: 'text' | 'tel' | 'password' | 'date'
  value?: string
  /** The earliest date that a date field offers. */
  min?: string
}

export interface PanelButton {
  label: string
  value: string
}

/** A question of the host to the person who holds the phone. */
export interface Panel {
  title: string
  text?: string
  fields?: PanelField[]
  pictures?: string[]
  /** A web page that fills the panel. */
  web?: string
  /** Answers of equal rank, in a grid. */
  choices?: PanelButton[]
  /** A long list under headings, which scrolls between the title and the buttons. A row answers with its text. */
  groups?: { title: string; rows: string[] }[]
  buttons: PanelButton[]
}

export interface PanelAnswer {
  /** The value of the tapped button; empty when the panel was closed without one. */
  button: string
  values: Record<string, string>
}

interface OpenPanel extends Panel {
  answer: (answer: PanelAnswer) => void
}

export const openPanel = shallowRef<OpenPanel>()

export const closePanel = () => openPanel.value?.answer({ button: '', values: {} })

export function ask(panel: Panel): Promise<PanelAnswer> {
  closePanel()
  return new Promise((resolve) => {
    openPanel.value = {
      ...panel,
      answer(answer) {
        openPanel.value = undefined
        resolve(answer)
      },
    }
  })
}

/** Keeps a panel over the pages until the work has ended. Nothing closes it before. */
export async function askToWait<Result>(title: string, work: Promise<Result>): Promise<Result> {
  closePanel()
  const panel = { title, buttons: [], answer: () => undefined }
  openPanel.value = panel
  try {
    return await work
  } finally {
    if (openPanel.value === panel) openPanel.value = undefined
  }
}

/** Tells something that needs no answer. */
export const tell = (title: string, text?: string) =>
  ask({ title, text, buttons: [{ label: 'OK', value: 'ok' }] })

/** The host's own web view. Only web addresses open; a script or a file address stays shut. */
export function showWebPage(address: string, title: string): Promise<unknown> {
  const close = [{ label: '关闭 · Close', value: 'close' }]
  if (!webAddress(address))
    return ask({ title, text: '无法打开此地址 · This address can’t be opened', buttons: close })
  return ask({ title, web: address, buttons: close })
}
