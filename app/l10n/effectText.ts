import { messages } from './lightMessages';

/**
 * What an effect is called in the language on display. Its name is its English text; translations
 * have it under the key of that text: "Rainbow Meteor" is `rainbowMeteor`. Others show the name.
 */
export function effectText(name: string): string {
  const [first = '', ...others] = name.split(' ');
  const key = [first.toLowerCase(), ...others].join('');
  const text: unknown = Reflect.get(messages, key);
  return typeof text === 'string' ? text : name;
}
