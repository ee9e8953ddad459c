/** Data and check words of the versions 1 to 5 at the lowest level of correction, which need a single block. */
const VERSIONS = [
  [19, 7],
  [34, 10],
  [55, 15],
  [80, 20],
  [108, 26],
]
const BYTE_MODE = 4
const LOW_CORRECTION = 1

/**
 * Powers of 2 in the field of 256 elements: the value at index n is 2 to the n, so `indexOf`
 * serves as the logarithm.
 */
const powers = [1]
for (let value = 1; powers.length < 255;) {
  // A value above 127 would leave the byte when doubled; the XOR brings it back: 128 becomes 256 ^
  // 285 = 29.
  value = value > 127 ? (value << 1) ^ 0x11d : value << 1
  powers.push(value)
}
/**
 * Adds logarithms. Zero has none and is handled apart, since `indexOf` would return -1.
 */
const multiply = (first, second) =>
  first && second ? powers[(powers.indexOf(first) + powers.indexOf(second)) % 255] : 0

/** Remainder of the data words after a division by the generator of the wanted length. */
function checkWords(data, length) {
  let generator = [1]
  for (let degree = 0; degree < length; degree++) {
    const shifted = [...generator, 0]
    // Multiplies the polynomial, highest term first, by one more factor; its leading word stays 1.
    generator = shifted.map((word, index) => word ^ multiply(generator[index - 1] ?? 0, powers[degree]))
  }
  const rest = [...data, ...Array(length).fill(0)]
  for (let at = 0; at < data.length; at++) {
    // Must be read before the loop, whose first step turns this word into 0.
    const factor = rest[at]
    generator.forEach((word, index) => (rest[at + index] ^= multiply(word, factor)))
  }
  return rest.slice(data.length)
}

function dataWords(bytes, capacity) {
  const bits = [
    BYTE_MODE.toString(2).padStart(4, '0'),
    ...[bytes.length, ...bytes].map((byte) => byte.toString(2).padStart(8, '0')),
  ]
  // Four bits of mode and four closing zeros complete the whole bytes, so no bits are left over: n
  // bytes give n + 2 words.
  const words = `${bits.join('')}0000`.match(/.{8}/g).map((word) => parseInt(word, 2))
  // The difference starts at 2, so filling begins with 0xec and then alternates.
  while (words.length < capacity) words.push((words.length - bytes.length) % 2 ? 0x11 : 0xec)
  return words
}

/** Rows of a QR code for a text of at most 106 bytes; true is a dark square. */
export function qrCode(text) {
  const bytes = [...new TextEncoder().encode(text)]
  // No match gives -1 + 1 = 0, which the next line rejects. A text of 42 bytes needs 44 words and
  // gets version 3, with 29 squares a side.
  const version = VERSIONS.findIndex(([capacity]) => bytes.length + 2 <= capacity) + 1
  if (!version) throw new RangeError('The text is too long for a small QR code.')

  const size = 17 + version * 4
  // `undefined` marks a free square, so all fixed patterns must be in place before the data is
  // laid.
  const rows = Array.from({ length: size }, () => Array(size).fill(undefined))
  const put = (row, column, dark) => {
    // Ignores squares outside the code, as the light border around a corner pattern reaches one
    // row or column too far.
    if (rows[row] && column >= 0 && column < size) rows[row][column] = dark
  }
  const square = (middleRow, middleColumn, reach, isDark) => {
    for (let row = -reach; row <= reach; row++)
      for (let column = -reach; column <= reach; column++)
        put(middleRow + row, middleColumn + column, isDark(Math.max(Math.abs(row), Math.abs(column))))
  }

  for (let at = 8; at < size - 8; at++) {
    put(6, at, at % 2 === 0)
    put(at, 6, at % 2 === 0)
  }
  for (const [row, column] of [
    [3, 3],
    [3, size - 4],
    [size - 4, 3],
  ])
    square(row, column, 4, (distance) => distance !== 2 && distance !== 4)
  if (version > 1) square(size - 7, size - 7, 2, (distance) => distance !== 1)

  // Mask 0 throughout: every reader takes any mask.
  let remainder = LOW_CORRECTION << 13
  for (let bit = 14; bit >= 10; bit--) if (remainder & (1 << bit)) remainder ^= 0x537 << (bit - 10)
  const format = ((LOW_CORRECTION << 13) | remainder) ^ 0x5412
  for (let bit = 0; bit < 15; bit++) {
    const dark = ((format >> bit) & 1) === 1
    if (bit < 8) put(8, size - 1 - bit, dark)
    else put(size - 15 + bit, 8, dark)
    if (bit < 6) put(bit, 8, dark)
    else if (bit < 8) put(bit + 1, 8, dark)
    else put(8, bit === 8 ? 7 : 14 - bit, dark)
  }
  put(size - 8, 8, true)

  const [capacity, checks] = VERSIONS[version - 1]
  const data = dataWords(bytes, capacity)
  const words = [...data, ...checkWords(data, checks)]
  let bit = 0
  for (let right = size - 1, upwards = true; right > 0; right -= 2, upwards = !upwards) {
    // Column 6 holds the alternating line, so the pairs of columns skip it.
    if (right === 6) right = 5
    for (let step = 0; step < size; step++) {
      const row = upwards ? size - 1 - step : step
      for (const column of [right, right - 1]) {
        if (rows[row][column] !== undefined) continue
        // Squares left after the last word read `undefined`, which the shift turns into 0.
        const dark = ((words[bit >> 3] >> (7 - (bit & 7))) & 1) === 1
        rows[row][column] = dark !== ((row + column) % 2 === 0)
        bit++
      }
    }
  }
  return rows
}
