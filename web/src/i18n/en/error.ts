import { config } from '../../config.ts'
export const error = {
  'error.ours': 'Something went wrong on our side. Try again in a moment.',
  'error.notDone': 'What you started did not go through.',
  'error.deadLink': 'This link no longer works. It has been used, is too old, or a newer one has been sent.',
  'error.editAgain': 'You can make changes here again.',
  'error.onlyLook':
    'From now on you can only look at things here. If you need to make changes, ask an owner.',
  'error.refused':
    'This cannot be changed now. It may have changed meanwhile, or your role does not allow it.',
  'error.tooLarge': 'There is too much in this to save it. Shorten it or take something out, and save again.',
  'error.workspaceGone': 'This workspace has been deleted, or you are no longer a member of it.',
  'error.copyWords': 'Copy what you wrote',
  'error.sessionEnded':
    'You have been signed out, as happens after a new password on another device. Sign in again to go on.',
  'error.show': 'Go there',
  'error.screenBroken': 'This screen has stopped',
  'error.screenBrokenText':
    'The fault is ours. Try again, or go on with something else in the menu: everything but this screen still works.',
  'error.screenMissing': 'This screen did not load',
  'error.screenMissingText':
    'Check your internet connection and try again. If that does not help, reload the page: there may be a new version of Brindlemark.',
  'error.reload': 'Reload the page',
  'error.notLoaded': `This could not be loaded. Try again in a moment. If that does not help, write to ${config.supportEmail}.`,
  'error.unreachable': 'We cannot reach the server. Check your internet connection and try again.',
  'error.unanswered':
    'The server did not answer. If you were changing or sending something, it may have gone through all the same. Look before you try again.',
  'error.file':
    'Something went wrong with this file. Try again. If that does not help, reload the page or choose another file.',
  'error.fileSignedOut': 'You have been signed out. Sign in and choose the file again.',
  'error.fileRoom': 'There is no room for this file now. Try again later, or choose a smaller one.',
  'error.tooManyTries':
    'There have been too many tries. Wait 15 minutes, or set a new password with the link that we can email you.',
  'error.back': 'You are online again. Try once more.',
  'error.queued':
    'The server has not answered yet. This is kept on your device, and takes effect as soon as it answers.',
}
