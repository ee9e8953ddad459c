import { defineComponent, h } from 'vue'
import { usePress } from './press'
import './icon.css'

export interface IconFont {
  family: string
  /** The character that draws the named glyph. */
  glyph(name: string): string
  /** What a screen reader says for a glyph that stands alone as a button. */
  label(name: string): string | undefined
  /** Called for each icon before it is drawn. */
  register?(): void
}

const side = [String, Number]
const lengthOf = (own: string | number | undefined, general: string) =>
  own && typeof own === 'number' ? `${own}px` : own || general

/** The component that draws the glyphs of one icon font. It is a button when its owner listens to `onclick`. */
export const defineIcon = (font: IconFont) =>
  defineComponent({
    props: {
      name: { type: String, default: '' },
      color: { type: String, default: 'var(--text)' },
      size: { type: String, default: '40px' },
      /** Of every side without one of its own, as the margin. Both together enlarge the pressed area only. */
      padding: { type: String, default: '10px' },
      margin: { type: String, default: '-10px' },
      top: side,
      bottom: side,
      left: side,
      right: side,
      pt: side,
      pb: side,
      pl: side,
      pr: side,
    },
    emits: { onclick: (_event: MouseEvent) => true },
    setup(props) {
      const { isPressable, press } = usePress()
      font.register?.()

      return () => {
        const { name, top, right, bottom, left, pt, pr, pb, pl } = props
        const style = {
          margin: [top, right, bottom, left].map((own) => lengthOf(own, props.margin)).join(' '),
          padding: [pt, pr, pb, pl].map((own) => lengthOf(own, props.padding)).join(' '),
          color: props.color,
          fontFamily: font.family,
          fontSize: props.size,
        }
        if (!isPressable)
          return h('span', { class: 'icon glyph', style, 'aria-hidden': true }, font.glyph(name))
        const button = { type: 'button', class: 'icon glyph press-part', 'aria-label': font.label(name) }
        return h('button', { ...button, style, onClick: (event: Event) => press(event) }, font.glyph(name))
      }
    },
  })
