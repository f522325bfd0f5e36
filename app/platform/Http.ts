export interface HttpRequest {
  method: 'GET' | 'POST';
  url: string;
  headers?: Record<string, string>;
  body?: string | Uint8Array;
  connectTimeoutMs?: number;
  receiveTimeoutMs?: number;
  /** Refuses a larger answer; without it, what no answer to the app should have. */
  maxBytes?: number;
}

export interface HttpResponse {
  status: number;
  headers: Record<string, string>;
  body: Uint8Array;
}

export interface Http {
  /** Rejects when no answer came; any status is an answer. */
  request(request: HttpRequest): Promise<HttpResponse>;
}
