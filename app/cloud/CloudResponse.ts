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

export class ApiException extends Error {
  readonly code: number;

  constructor(code: number, message: string) {
    super(message);
    this.name = 'ApiException';
    this.code = code;
  }

  override toString(): string {
    return `ApiException: ${this.code}, ${this.message}`;
  }
}

/** For callers that end their work when the cloud refuses. */
export function unwrapCloudResult<Payload>(response: CloudResponse<Payload>): Payload | undefined {
  if (response.code === CloudCode.success) return response.payload;
  throw new ApiException(response.code, response.desc ?? 'request error');
}
