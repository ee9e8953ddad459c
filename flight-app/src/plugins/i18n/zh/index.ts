import type { Messages } from '..'

const groups = import.meta.glob<Messages>(['./*.ts', '!./index.ts'], {
  eager: true,
  import: 'default',
})

export default Object.assign({}, ...Object.values(groups)) as Messages
