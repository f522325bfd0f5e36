import type { DeviceCategory, DeviceModel } from '../../../device/catalogue/DeviceModel';

export interface FoundModel {
  category: DeviceCategory;
  model: DeviceModel;
}

/** Models with a part of their name, in the order of the catalogue; blanks alone find none. */
export function findModels(categories: readonly DeviceCategory[], text: string): FoundModel[] {
  const query = text.trim().toLowerCase();
  if (query === '') return [];
  return categories.flatMap((category) =>
    category.models
      .filter(({ name }) => name.toLowerCase().includes(query))
      .map((model) => ({ category, model })),
  );
}
