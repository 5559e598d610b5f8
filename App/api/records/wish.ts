/**
 * Describes a wish collection, where every field but `id` may be absent.
 */
export type WishCollection = {
  id: number;
  user_id?: number;
  name?: string;
  items_count?: number | null;
  photos?: string[];
};
