/**
 * What has become of a command that has left. Where the link doesn't say that, the outcome is unknown until the
 * light's next report.
 */
export type Outcome = 'taken' | 'unknown' | 'refused';
