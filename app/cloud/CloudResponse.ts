import { WordedException } from '../base/WordedException';

/** Result codes that the app itself acts on. */
export const CloudCode = {
  success: 0,
  /** Made here: the cloud didn't answer, or not with what it should. */
  noAnswer: -1,
  accountUnknown: 10003,
  accountInvalid: 10004,
  tokenExpired: 10005,
} as const;

/** How every request to the cloud ends; none rejects. */
export interface CloudResponse<Payload = undefined> {
  code: number;
  /** The cloud's own words for the user. */
  desc?: string;
  payload?: Payload;
}

/** The payload of a successful answer. */
export function payloadOf<Payload>(response: CloudResponse<Payload>): Payload | undefined {
  return response.code === CloudCode.success ? response.payload : undefined;
}

export class ApiException extends WordedException {
  readonly code: number;

  constructor({ code, desc }: CloudResponse<unknown>) {
    super(desc ?? 'request error', desc);
    this.name = 'ApiException';
    this.code = code;
  }

  override toString(): string {
    return `ApiException: ${this.code}, ${this.message}`;
  }
}

/** The cloud may have done what it was asked, all the same: nobody has heard its answer. */
export function isUnanswered(error: unknown): boolean {
  return !(error instanceof ApiException) || error.code === CloudCode.noAnswer;
}

/** For callers that end their work when the cloud refuses. */
export function unwrapCloudResult<Payload>(response: CloudResponse<Payload>): Payload | undefined {
  if (response.code === CloudCode.success) return response.payload;
  throw new ApiException(response);
}

/** The payload of a request that is under way. Fails without one: such an answer is of no use. */
export async function answerOf<Payload>(asked: Promise<CloudResponse<Payload>>): Promise<Payload> {
  const response = await asked;
  const payload = unwrapCloudResult(response);
  if (payload === undefined) throw new ApiException(response);
  return payload;
}
