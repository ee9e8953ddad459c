export type EventId = string | number

/** Sends the id that the list has for a name. Most names are ids themselves and in no list. */
export const idsFrom =
  (list: Readonly<Record<string, string>>) =>
  (name: EventId): string =>
    list[name] || (name as string)
