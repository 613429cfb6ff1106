/** Value and change handler for each field of a group that is always reported whole. */
export const fieldsOf =
  <Group extends object>(group: Group, onChange: (group: Group) => void) =>
  <Key extends keyof Group>(key: Key) => ({
    value: group[key],
    onChange: (value: Group[Key]) => onChange({ ...group, [key]: value }),
  })
