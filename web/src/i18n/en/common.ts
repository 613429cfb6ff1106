export const common = {
  'common.back': 'Back',
  'common.cancel': 'Cancel',
  'common.close': 'Close',
  'common.confirm': 'Confirm',
  'common.delete': 'Delete',
  'common.edit': 'Edit',
  'common.next': 'Next',
  'common.no': 'No',
  'common.none': 'None',
  'common.tryAgain': 'Try again',
  'common.yes': 'Yes',
}
