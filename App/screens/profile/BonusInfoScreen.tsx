import {BlockPage} from 'App/components/blocks/BlockPage';
import {useBlockPage} from 'App/components/blocks/useBlockPage';

/** Explains the bonuses. */
const BonusInfoScreen = () => (
  <BlockPage page={useBlockPage({name: 'BonusInfo'})} testID="bonusInfoScreen" />
);

export default BonusInfoScreen;
