export const plan = {
  'plan.briefGo': 'Propose a week',
  'plan.briefPlaceholder': 'For example: autumn offer on colour, closed on Thursday',
  'plan.button': 'Plan next week',
  'plan.buttonHint': "Get a proposal for next week's posts, which you approve one by one",
  'plan.promptBrief': 'Anything special next week? (events, offers, themes). Leave empty for a normal week.',
}
