import { DateTime, type DateValue } from './DateTime'

export function isToday(date: DateValue, reference: DateValue = Date.now()): boolean {
  return DateTime.roundToDayStart(date) === DateTime.roundToDayStart(reference)
}

export function isTomorrow(date: DateValue, reference: DateValue = Date.now()): boolean {
  const nextDay = new Date(reference)
  nextDay.setDate(nextDay.getDate() + 1)
  return isToday(date, nextDay)
}

export function isLegalAge(birthDate: DateValue, years = 18, now = Date.now()): boolean {
  const latestBirth = new Date(now)
  const month = latestBirth.getMonth()
  latestBirth.setFullYear(latestBirth.getFullYear() - years)
  // 29 February rolls over to 1 March in a common year, which would admit someone a day too young.
  if (latestBirth.getMonth() !== month) latestBirth.setDate(0)
  return DateTime.toTimestamp(birthDate) <= latestBirth.getTime()
}
