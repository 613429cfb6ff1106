/** The key of a month in monthly counts: YYYY-MM, in UTC. */
export const formatMonthKey = (date: Date | number): string => new Date(date).toISOString().slice(0, 7)
