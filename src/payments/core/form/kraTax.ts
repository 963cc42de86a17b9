/** The percent that is withheld, if the payment has the one kind of tax that the client applies. */
export function getKraTaxPercent(taxType?: string | null, taxPercent?: number | null): number | undefined {
  return taxType === 'KRA' && taxPercent ? taxPercent : undefined
}

/** To cents. The epsilon lifts an amount that is stored just below half a cent, such as 1.005. */
export function roundMoneyAmount(value: number): number {
  return value > 0 ? Math.round((value + Number.EPSILON) * 100) / 100 : 0
}

export function getKraTaxAmount(amount: number, percent: number): number {
  return roundMoneyAmount((amount * percent) / 100)
}

export function getKraAmountAfterTax(amount: number, percent: number): number {
  return roundMoneyAmount(amount - getKraTaxAmount(amount, percent))
}
