/** Value and change handler for each field of a group. A change always reports the whole group. */
export const bindFields =
  <Group extends object>(group: Group, onChange: (group: Group) => void) =>
  <Key extends keyof Group>(key: Key) => ({
    value: group[key],
    onChange: (value: Group[Key]) => onChange({ ...group, [key]: value }),
  })
