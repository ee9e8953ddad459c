export interface TextPart {
  text: string
  isStrong: boolean
}

const BLOCKS =
  'address,article,blockquote,div,dd,dl,dt,h1,h2,h3,h4,h5,h6,li,ol,p,pre,section,table,tr,ul'.split(',')
const STRONG = 'b,strong,h1,h2,h3,h4,h5,h6,th'.split(',')
const UNREAD = 'script,style,template,title,noscript'.split(',')

/** Reads the words of an HTML text, line by line. Of its markup only line breaks, list marks and bold type are left. */
export function readRichText(html: string): TextPart[][] {
  const lines: TextPart[][] = [[]]
  const breakLine = () => lines.at(-1)!.length && lines.push([])

  function read(node: Node, isStrong: boolean) {
    if (node.nodeType === Node.TEXT_NODE) {
      const text = (node.textContent ?? '').replace(/\s+/g, ' ')
      const isBlankStart = text === ' ' && !lines.at(-1)!.length
      if (text && !isBlankStart) lines.at(-1)!.push({ text, isStrong })
      return
    }
    const name = node.nodeName.toLowerCase()
    if (UNREAD.includes(name)) return
    if (name === 'br') return void lines.push([])
    const isBlock = BLOCKS.includes(name)
    if (isBlock) breakLine()
    if (name === 'li') lines.at(-1)!.push({ text: '• ', isStrong: false })
    for (const child of node.childNodes) read(child, isStrong || STRONG.includes(name))
    if (isBlock) breakLine()
  }

  // A document of its own runs no script and loads no picture.
  read(new DOMParser().parseFromString(html, 'text/html').body, false)
  if (!lines.at(-1)!.length) lines.pop()
  return lines
}
