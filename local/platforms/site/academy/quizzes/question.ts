export type Question = [text: string, right: string, wrong: string, wrongToo: string]

/** The questions of a course, by the slug of the lesson. */
export type CourseQuizzes = Record<string, Question[]>
