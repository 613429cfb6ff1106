import { pathIn } from '../../../shared/recordPath.ts'
import { StatusError } from '../../status.ts'
import { type Operations, requireOwner } from '../call.ts'

export const linkTags: Operations = {
  saveLinkTags(call) {
    const { workspace } = requireOwner(call)
    const { utm } = call.argument
    if (typeof utm !== 'boolean') throw new StatusError('INVALID_ARGUMENT', '"utm" must be true or false.')
    call.records.merge(pathIn(workspace, 'integrations', 'links'), { utm })
  },
}
