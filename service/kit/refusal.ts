/** A request that the service refuses. Its titles are texts for the user. */
export class Refusal extends Error {
  readonly titles: string[]

  constructor(
    readonly status: number,
    ...titles: string[]
  ) {
    super(titles.join('; '))
    this.titles = titles
  }

  get body() {
    return { errors: this.titles.map((title) => ({ title, status: this.status })) }
  }
}
