export interface Row {
  what: string
  unit: 'ms' | 'kB' | 'MB' | ''
  figure: number
  /** What the figure is compared with, measured in the same run. */
  floor?: { value: number; what: string }
  /** The highest ratio allowed or, without a floor, the highest figure. A row without one only informs. */
  budget?: number
}

const ratioOf = ({ figure, floor }: Row) => floor && (figure === floor.value ? 1 : figure / floor.value)

/** A figure that could not be measured is a miss too. */
export const isMissed = (row: Row) => row.budget !== undefined && !((ratioOf(row) ?? row.figure) <= row.budget)

function amount(value: number, unit: string): string {
  return `${value.toLocaleString('en-US', { maximumFractionDigits: value < 1 ? 3 : 1 })} ${unit}`.trim()
}

function cellsOf(row: Row): string[] {
  const { what, unit, figure, floor, budget } = row
  const limit = budget === undefined ? [] : [amount(budget, floor ? 'x' : unit), isMissed(row) ? 'MISSED' : 'ok']
  const comparison = floor
    ? [`${amount(floor.value, unit)} (${floor.what})`, `${ratioOf(row)?.toFixed(2)} x`]
    : ['', '']
  return [what, amount(figure, unit), ...comparison, ...limit]
}

export function formatTable(rows: readonly Row[]): string {
  const lines = [['What', 'Figure', 'Floor', 'Ratio', 'Budget'], ...rows.map(cellsOf)]
  const widthOf = (column: number) => Math.max(...lines.map((cells) => cells[column]?.length ?? 0))
  return lines
    .map((cells) => cells.map((cell, column) => cell.padEnd(widthOf(column))).join('  '))
    .map((line) => line.trimEnd())
    .join('\n')
}
