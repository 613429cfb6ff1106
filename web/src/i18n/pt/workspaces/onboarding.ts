/*
 * Holds the Portuguese texts for creating a first or further workspace and for joining one through
 * an invitation, including the failure message for each route.
 */
import type { onboarding as onboardingEn } from '../../en/workspaces/onboarding.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * The industry hint states a fixed number, five saved replies, along with a suggested brand voice
 * and first automation that the user still has to save. Changing what a business type brings along
 * means rewording it here too.
 */
export const onboarding: LanguagePackTexts<typeof onboardingEn> = {
  'onboarding.welcome': 'Boas-vindas ao Brindlemark',
  'onboarding.newWorkspace': 'Novo espaço de trabalho',
  'onboarding.subtitle': 'Um espaço de trabalho por marca. Você pode ter vários.',
  'onboarding.brandName': 'Nome da marca',
  'onboarding.brandPlaceholder': 'ex.: Salong Saga',
  'onboarding.industry': 'Qual é o seu tipo de negócio?',
  'onboarding.industryHint':
    'Adicionamos cinco respostas salvas para esse tipo de negócio e sugerimos uma voz da marca e uma primeira automação que você pode mudar e salvar.',
  'onboarding.timezone': 'Fuso horário',
  'onboarding.create': 'Criar espaço de trabalho',
  'onboarding.cancel': 'Cancelar',
  'onboarding.joining': 'Entrando no espaço de trabalho…',
  'onboarding.invited': 'Alguém convidou você para um espaço de trabalho? Então abra o link do convite.',
  'onboarding.err.create': 'Não foi possível criar o espaço de trabalho.',
  'onboarding.err.invite': 'Não foi possível usar o convite.',
}
