/*
 * Offers the jobs inside a worker, through its global scope.
 */
import { takeJobs } from '../../base/Workshop';
import { jobs } from './jobs';

takeJobs(jobs, self as unknown as Worker);
