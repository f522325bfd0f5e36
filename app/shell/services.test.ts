/*
 * Checks the registry of shared services through one key that has no `create` of its own, so
 * whatever `get` returns or throws comes from what the test registered. Each test makes its own
 * `Services`, and nothing carries over to the next.
 */
import { expect, it, vi } from 'vitest';
import { Services, serviceKey } from './services';

const Store = serviceKey<{ name: string }>('Store');

it('makes a service once, when it is first asked for', () => {
  const services = new Services();
  const create = vi.fn(() => ({ name: 'files' }));
  services.register(Store, create);
  expect(create).not.toHaveBeenCalled();
  expect(services.get(Store)).toBe(services.get(Store));
  expect(create).toHaveBeenCalledOnce();
});

it('lets a later registration take the place of an earlier one', () => {
  const services = new Services();
  services.register(Store, () => ({ name: 'files' }));
  // This makes and keeps the first service. Without it, the test wouldn't show that a new
  // registration also drops an instance already in use.
  services.get(Store);
  services.register(Store, () => ({ name: 'memory' }));
  expect(services.get(Store).name).toBe('memory');
});

it('names what is missing, and tries again after a failure', () => {
  const services = new Services();
  expect(() => services.get(Store)).toThrow('Store');
  const create = vi.fn(() => ({ name: 'files' }));
  create.mockImplementationOnce(() => {
    throw new Error('not yet');
  });
  services.register(Store, create);
  expect(() => services.get(Store)).toThrow('not yet');
  expect(services.get(Store).name).toBe('files');
});
