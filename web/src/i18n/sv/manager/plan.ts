import type { plan as planEn } from '../../en/manager/plan.ts'

export const plan: Record<keyof typeof planEn, string> = {
  'plan.briefGo': 'Föreslå en vecka',
  'plan.briefPlaceholder': 'Till exempel: hösterbjudande på färg, stängt på torsdag',
  'plan.button': 'Planera nästa vecka',
  'plan.buttonHint': 'Få ett förslag på nästa veckas inlägg, som du godkänner ett och ett',
  'plan.promptBrief':
    'Något särskilt nästa vecka? (evenemang, erbjudanden, teman). Lämna tomt för en vanlig vecka.',
}
