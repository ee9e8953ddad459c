/*
 * Turns one room group into the pictures and titled lines of its details. Readable room
 * information takes over completely; otherwise the area, description and single image of the group
 * serve. Both ways return the same four fields, so a caller needn't know which was taken.
 */
import { t } from '@hotel/plugins/i18n'
import { readRecord, type RoomGroup } from '@hotel/services/hotel-data'
import { readRoomInfo } from '@hotel/services/hotel-data/detail-readers'
import { adaptDescStr, type TitledText } from '@hotel/utils/hotel-markup'

/**
 * Gives a list of one or none, so that spreading it leaves no gap for a missing text.
 */
const line = (key: string, text: string | false | undefined): TitledText[] =>
  text ? [{ title: t(key), text }] : []

/** From the group's room information, or from its other fields when that is missing or unreadable. */
export function roomFacts({ roomInfo, roomArea, roomTypeDesc = '', image }: RoomGroup) {
  const info = readRoomInfo(readRecord(roomInfo))
  if (!info) {
    const lines = [...line('room_area', roomArea), ...adaptDescStr(roomTypeDesc)]
    const isDescribed = Boolean(roomArea || roomTypeDesc)
    return { images: image ? [image] : [], lines, isDescribed, isEmpty: !isDescribed }
  }
  // These defaults stand in for undefined, not for null.
  const { roomSize = 0, smokingType, groupFacility = [], images = [] } = info
  const lines = [
    ...line('room_area', roomSize > 0 && `${roomSize}㎡`),
    ...line('smoking_policy', smokingType),
    ...groupFacility.map(({ key = '', val = [] }) => ({ title: key, text: val.join(', ') })),
  ]
  // Pictures don't count here: with images but no lines, `isEmpty` is true.
  return { images, lines, isDescribed: true, isEmpty: !lines.length }
}
