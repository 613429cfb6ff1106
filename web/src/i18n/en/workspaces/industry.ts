/**
 * Holds the English names of the business types, with `industry.other` for whatever fits none of
 * them.
 */
export const industry = {
  'industry.salon': 'Hair salon or beauty',
  'industry.gym': 'Gym or fitness studio',
  'industry.restaurant': 'Restaurant or café',
  'industry.coach': 'Coach or creator',
  'industry.other': 'Something else',
}
