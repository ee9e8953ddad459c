import { readFileSync } from 'node:fs'
import { resolve } from 'node:path'
import { HttpAnswer, type GatewayRequest, type Routes } from '../service'

const FOLDER = resolve(import.meta.dirname, '../content/static/terms')

/** Pages whose addresses end in a language instead of a file name. */
const page =
  (name: string) =>
  ({ params }: GatewayRequest) => {
    const language = params.language?.toLowerCase() === 'en' ? 'en' : 'zh'
    const html = readFileSync(resolve(FOLDER, `${name}-${language}.html`), 'utf8')
    return new HttpAnswer(200, html, 'text/html; charset=utf-8')
  }

export const routes: Routes = {
  'GET /terms/cashback-faq/{language}': page('cashback-faq'),
  'GET /supplier/terms/{language}': page('hotel-supplier'),
}
