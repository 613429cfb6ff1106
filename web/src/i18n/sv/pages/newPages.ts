export const newPages = {
  'newPages.suspended':
    'Arbetsytan är avstängd. Tills den öppnas igen ser besökare att dina sidor inte är tillgängliga.',
}
