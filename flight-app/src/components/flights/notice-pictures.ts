/** The pictures that several screens give to their `ScreenNotice`. */
export const BLANK = { picture: '/images/icon_blank@2x.gif', size: [320, 320] } as const
export const OFFLINE = { picture: '/images/icon_no_internet@2x.gif', size: [236, 177] } as const
