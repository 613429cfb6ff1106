/*
 * Portuguese texts for the part of the app that shows how far someone has come in courses held on
 * a separate site. They follow the learner's path: start, continue, finish the lessons, collect a
 * diploma, take the final exam and collect the certificate. The site's name comes from config, so
 * it isn't spelled out in the sentences.
 */
import { config } from '../../../config.ts'
import type { academy as academyEn } from '../../en/account/academy.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Two kinds of braces meet here. In backtick strings ${config.siteName} is filled in once, when
 * the module loads, while {email}, {n} or {date} stay in the text as plain characters to be
 * replaced on display. A string that uses config therefore needs backticks, and a placeholder must
 * keep its English name. With n 3 and total 8, 'academy.lessonsDone' reads "3 de 8 aulas
 * concluídas".
 */
export const academy: LanguagePackTexts<typeof academyEn> = {
  'academy.title': 'Academy',
  'academy.intro': `Cursos gratuitos em ${config.siteName}. Entre lá com {email}, e seu progresso, seus diplomas e seu certificado aparecem aqui. As aulas que você já fez no app já vêm marcadas.`,
  'academy.unavailable': `Não foi possível carregar os cursos agora. Abra Minha Academy em ${config.siteName}.`,
  'academy.open': 'Abrir Minha Academy',
  'academy.nextStep': 'Seu próximo passo',
  'academy.startHere': 'Comece aqui',
  'academy.startButton': 'Começar a aprender',
  'academy.continue': 'Continue de onde parou',
  'academy.continueButton': 'Continuar o curso',
  'academy.next': 'A seguir: {lesson}',
  'academy.minutes': 'cerca de {n} min',
  'academy.minutesLeft': 'faltam cerca de {n} min',
  'academy.lessonsDone': '{n} de {total} aulas concluídas',
  'academy.stepsDone': '{n} de {total} etapas concluídas',
  'academy.claim': `Todas as aulas feitas e todas as respostas certas. Pegue seu diploma em ${config.siteName}.`,
  'academy.claimReady': 'Seu diploma está pronto',
  'academy.claimLine': `Todas as aulas feitas e todas as respostas certas. Digite seu nome em ${config.siteName}, e o diploma é seu.`,
  'academy.claimButton': 'Receber meu diploma',
  'academy.diplomaOn': 'Diploma, {date}',
  'academy.viewDiploma': 'Ver diploma',
  'academy.certificate': 'Certificado',
  'academy.certPath': '{n} cursos e uma prova final, cerca de {minutes} min',
  'academy.examNext':
    'Você já tem os diplomas dos cursos. Agora falta a prova final: {n} perguntas, cerca de {minutes} min.',
  'academy.examButton': 'Fazer a prova final',
  'academy.examPassed': `Você passou na prova final. Digite seu nome em ${config.siteName}, e o certificado é seu.`,
  'academy.certButton': 'Receber meu certificado',
  'academy.certificateOn': 'Certificado, {date}',
  'academy.certified': 'Certificado conquistado',
  'academy.viewCertificate': 'Ver certificado',
  'academy.linkedIn': 'Adicionar ao LinkedIn',
  'academy.finished': 'Tudo em dia',
  'academy.finishedTitle': 'Você terminou todos os cursos',
}
