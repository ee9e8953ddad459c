/** How the files of each kind begin, read as Latin-1 text. */
const SIGNATURES = {
  'image/png': /^\x89PNG\r\n/,
  'image/jpeg': /^\xff\xd8/,
  'image/gif': /^GIF8[79]a/,
  'image/webp': /^RIFF.{4}WEBP/s,
}

/**
 * The content type of an upload by its own bytes, or nothing when it is no raster picture. What its sender calls it
 * doesn't count: a drawing can carry scripts, which would run with the rights of our pages.
 */
export function rasterTypeOf(upload: unknown) {
  if (!Buffer.isBuffer(upload)) return undefined
  const beginning = upload.toString('latin1', 0, 12)
  return Object.entries(SIGNATURES).find(([, signature]) => signature.test(beginning))?.[0]
}
