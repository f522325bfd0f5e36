/**
 * What has become of a command that has left. Where the link doesn't say it, the light's next report
 * does: until then it is unknown.
 */
export type Outcome = 'taken' | 'unknown' | 'refused';
