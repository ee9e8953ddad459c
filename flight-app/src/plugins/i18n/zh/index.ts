import type { Messages } from '..'

const groups = import.meta.glob<Messages>(['./*.ts', '!./index.ts'], {
  eager: true,
  import: 'default',
})

// Every page pays for this: `{ ...first, ...second }` over all groups takes several times as long.
export default Object.assign({}, ...Object.values(groups)) as Messages
