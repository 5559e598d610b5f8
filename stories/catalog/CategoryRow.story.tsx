/*
 * Renders a catalog category row with and without indent, and for a category limited to legal
 * entities. The last two stories pass the row identical props and differ only in the store around
 * it.
 */
import type {SubCategory} from 'App/api/records/itemList';
import {CategoryRow} from 'App/components/catalog/CategoryRow';
import {getPicture} from 'App/fixtures/shop/pictures';
import {iosAction} from '../helpers/action';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'CategoryRow', args: storyStyles.paddingHorizontal} satisfies StoryFile;

/**
 * The long name and seven-digit count put pressure on the row's layout; shortening either would
 * weaken that check.
 */
const category: SubCategory = {
  id: 1,
  name: 'Товары для дома, дачи, отдыха и всего, что не уместилось в строку',
  parent_count: 1233211,
  icon: getPicture('toys'),
};
const forCompanies = {...category, isOnlyForLegalEntities: true};
const press = iosAction('Category pressed');

export const Regular = () => <CategoryRow category={category} onPress={press} />;
export const WithIndent = () => <CategoryRow category={category} onPress={press} withIndent />;
export const LegalEntityWithoutUser = () => <CategoryRow category={forCompanies} onPress={press} />;
/**
 * The user is supplied through the store, not through a prop, so the wrapper is what sets this
 * story apart.
 */
export const LegalEntityWithUser = () => (
  <MockStore state={{user: {user: {id: 1}}}}>
    <CategoryRow category={forCompanies} onPress={press} />
  </MockStore>
);
