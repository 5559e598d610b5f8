/*
 * Shows a category chip in its plain, blurred and companies-only forms, the last one both with and
 * without a user in the mock store. The variants spread one sample chip and add a flag to the
 * copy, so the sample itself stays unchanged and can be shared.
 */
import {CategoryChips} from 'App/components/search/CategoryChips';
import {getPicture} from 'App/fixtures/shop/pictures';
import {MockStore} from '../helpers/MockStore';
import type {StoryFile} from '../helpers/story';
import {storyStyles} from '../helpers/storyStyles';

export default {title: 'CategoryChips', args: storyStyles.alignItemsCenter} satisfies StoryFile;

const chip = {id: 1, name: 'Мужские головные уборы', image: getPicture('tshirt')};
const forCompanies = {...chip, isOnlyForLegalEntities: true};

export const Regular = () => <CategoryChips item={chip} />;
export const RegularDark = Regular;
export const IsAdult = () => <CategoryChips item={{...chip, needBlur: true}} />;
export const IsLegalEntitiesWithoutUser = () => <CategoryChips item={forCompanies} />;
export const IsLegalEntitiesWithUser = () => (
  <MockStore state={{user: {user: {id: 1}}}}>
    <CategoryChips item={forCompanies} />
  </MockStore>
);
