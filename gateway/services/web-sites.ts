import loungesAbroad from '../content/static/article/lounges-abroad.html?raw'
import loungesAtHome from '../content/static/article/lounges-at-home.html?raw'
import mobileSite from '../content/static/article/mobile-site.html?raw'
import { HttpAnswer, type Routes } from '../service'

const page = (html: string) => () => new HttpAnswer(200, html, 'text/html; charset=utf-8')

export const routes: Routes = {
  'GET /sample-mobile-site/': page(mobileSite),
  'GET /sample-lounge-partner/airport/jn': page(loungesAtHome),
  'GET /sample-lounge-partner/airport/jw': page(loungesAbroad),
}
