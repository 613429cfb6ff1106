/**
 * `bindFields(group, onChange)('title')` returns the props of one input. Each input changes only its own field, but the
 * given `onChange` gets the whole group.
 */
export const bindFields =
  <Group extends object>(group: Group, onChange: (group: Group) => void) =>
  <Key extends keyof Group>(key: Key) => ({
    value: group[key],
    onChange: (value: Group[Key]) => onChange({ ...group, [key]: value }),
  })
