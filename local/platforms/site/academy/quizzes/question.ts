/** What is asked, the right answer, and two that are not. */
export type Question = [text: string, right: string, wrong: string, wrongToo: string]

/** The questions of a course, by the lesson's slug. */
export type CourseQuizzes = Record<string, Question[]>
