export const weekdays = {
  'flows.weekday.0': 'Sun',
  'flows.weekday.1': 'Mon',
  'flows.weekday.2': 'Tue',
  'flows.weekday.3': 'Wed',
  'flows.weekday.4': 'Thu',
  'flows.weekday.5': 'Fri',
  'flows.weekday.6': 'Sat',
}
