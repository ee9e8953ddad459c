import EN from './en'
import ZH from './zh'

/** The catalogues by language. No screen shows the English one, so the pages don't load this table. */
export const i18n = { EN, ZH }
