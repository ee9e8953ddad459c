/** The space and the lines around a row. */
export interface RowSpacing {
  hasPadding?: boolean
  hasVerticalIndent?: boolean
  hasTopBorder?: boolean
  hasBottomBorder?: boolean
  hasMargin?: boolean
}

/**
 * The default for `indent` applies only when the caller passes nothing or undefined, so an
 * explicit 0 wins over `hasVerticalIndent`. Both flags together give `30px 24px`.
 */
export function rowSpacing(row: RowSpacing, indent = row.hasVerticalIndent ? 30 : 0) {
  return {
    padding: `${indent}px ${row.hasPadding ? 24 : 0}px`,
    borderTopWidth: row.hasTopBorder ? '1px' : 0,
    borderBottomWidth: row.hasBottomBorder ? '1px' : 0,
    marginBottom: row.hasMargin ? '24px' : 0,
  }
}
