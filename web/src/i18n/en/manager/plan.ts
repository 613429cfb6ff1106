/**
 * Holds the English texts for a week plan whose posts are approved, edited or skipped before the
 * plan is applied. Applying may be partial: approved posts reach the calendar, undecided ones stay
 * in the plan, and discarding the rest leaves the calendar as it is. These texts state that
 * behaviour as a promise, so they have to change along with it. `plan.applyConfirm` and
 * `plan.undecided` have a `.one` form because their grammar depends on the count: 4 gives "Create
 * 4 posts from this plan?" and 1 gives "Create 1 post from this plan?". `plan.apply` reads the
 * same for either number and needs no second form.
 */
export const plan = {
  'plan.applied': 'The approved posts are in your calendar. The ones you skipped were not created.',
  'plan.apply': 'Apply {n} approved',
  'plan.applyConfirm': 'Create {n} posts from this plan?',
  'plan.applyConfirm.one': 'Create {n} post from this plan?',
  'plan.approve': 'Approve',
  'plan.briefGo': 'Propose a week',
  'plan.briefPlaceholder': 'For example: autumn offer on colour, closed on Thursday',
  'plan.button': 'Plan next week',
  'plan.buttonHint': "Get a proposal for next week's posts, which you approve one by one",
  'plan.contested':
    'The same post of this plan has changed somewhere else. You see your own version, which is not saved yet.',
  'plan.day.friday': 'Friday',
  'plan.day.monday': 'Monday',
  'plan.day.saturday': 'Saturday',
  'plan.day.sunday': 'Sunday',
  'plan.day.thursday': 'Thursday',
  'plan.day.tuesday': 'Tuesday',
  'plan.day.wednesday': 'Wednesday',
  'plan.discard': 'Discard plan',
  'plan.discardConfirm':
    'Throw this week plan away? Nothing is scheduled and no posts are created. You can plan the week again whenever you want.',
  'plan.discarded':
    'You threw this plan away. Nothing was scheduled and no posts were created. Plan another week from the calendar whenever you want.',
  'plan.discardRest': 'Discard the rest',
  'plan.discardRestConfirm':
    'Throw away the rest of this plan? What is in your calendar already stays there.',
  'plan.drafts':
    'Something is still missing: the posts that cannot go out yet became drafts, and each says what to do.',
  'plan.early': 'The first post goes out before this week: {day}.',
  'plan.goOn': 'Go on with your week plan',
  'plan.mediaHint': 'Suggested visual',
  'plan.notFound': 'Plan not found.',
  'plan.notDecided': 'not decided yet',
  'plan.nothingApproved': 'Approve at least one post first.',
  'plan.partlyApplied':
    'What you approved is in your calendar. The rest is still here, for you to decide on when you want.',
  'plan.pickMedia': 'Add media',
  'plan.promptBrief': 'Anything special next week? (events, offers, themes). Leave empty for a normal week.',
  'plan.skip': 'Skip',
  'plan.skipped': 'skipped',
  'plan.status.applied': 'Applied',
  'plan.status.proposed': 'Proposed',
  'plan.status.rejected': 'Thrown away',
  'plan.status.replaced': 'A newer plan has taken its place',
  'plan.subtitle':
    'Approve, edit or skip each post, add media, then apply. Approved posts are scheduled; Instagram posts without media are saved as drafts.',
  'plan.time': 'Time',
  'plan.title': 'Week plan from {week}',
  'plan.tooLate':
    'These texts came too late and were not used: their posts had been decided on already. Copy what you want to keep.',
  'plan.undecided': '{n} not decided yet. They stay in the plan, so you can decide on them later.',
  'plan.undecided.one': '{n} not decided yet. It stays in the plan, so you can decide on it later.',
  'plan.waiting':
    'We cannot reach the server right now, so the plan is not here yet. It opens as soon as the server answers.',
}
