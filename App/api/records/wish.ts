/** Named collection of items in the wish list. */
export type WishCollection = {
  id: number;
  user_id?: number;
  name?: string;
  items_count?: number | null;
  photos?: string[];
};
