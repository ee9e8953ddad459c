/*
 * Replaces the body of a page that shows nothing with a heading, its key or address, and a button
 * back.
 */
import css from './notice.css?inline'

/** Says in the page's place why there is no page. */
export function showNotice(page: Document, address: string, back: () => void) {
  const key = page.documentElement.dataset.page
  const style = page.createElement('style')
  style.textContent = css

  const box = page.createElement('main')
  const line = (tag: string, text: string) => {
    const element = page.createElement(tag)
    element.textContent = text
    box.append(element)
    return element
  }
  // Has to be decided before the body is replaced, as that also removes the `root` that tells a
  // failed start from a page left out.
  if (!key) line('h1', '没有这个页面 · There is no such page')
  else if (page.getElementById('root')) line('h1', '页面打不开 · This page could not start')
  else line('h1', '此次构建不含该页面 · PAGES left this page out')
  line('code', key ?? address.split('?')[0]!)
  line('button', '返回 · Back').onclick = back

  page.body.replaceChildren(style, box)
}
