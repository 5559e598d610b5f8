import type {SubCategory} from 'App/api/records/itemList';
import {ImageWithErrorHandler} from 'App/components/ui/images/ImageWithErrorHandler';
import {Row} from 'App/components/ui/layout/Row';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {ApplicationStyles} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';

type CategoryRowProps = {
  category: SubCategory;
  onPress: (category: SubCategory) => void;
  withIndent?: boolean;
  testID?: string;
};

const BLUR = 8;

export const CategoryRow = ({category, onPress, withIndent, testID}: CategoryRowProps) => {
  const styles = useCategoryRowStyles();
  const isGuest = useAppSelector(({user}) => !user.user);
  // Servers use different fields for the picture and for the number of items.
  const {imageSrc, icon, img, photo_url} = category;
  const picture = imageSrc || icon || img || photo_url;
  const count = category.count || category.parent_count || category.productsCount;
  return (
    <Row
      title={category.name_alias || category.name || category.title}
      titleStyle={styles.title}
      leftIcon={
        picture && (
          <ImageWithErrorHandler
            source={{uri: picture}}
            style={styles.picture}
            withoutStub
            blurRadius={isGuest && category.isOnlyForLegalEntities ? BLUR : 0}
          />
        )
      }
      leftIconStyle={styles.pictureFrame}
      rightIcon={count ? <FText style={styles.count}>{count}</FText> : undefined}
      onPress={() => onPress(category)}
      style={[styles.row, withIndent && ApplicationStyles.layoutPadding]}
      testID={testID}
    />
  );
};

export const useCategoryRowStyles = themed(theme => ({
  row: {minHeight: 56},
  title: Fonts.type.bold14,
  pictureFrame: {width: 48, height: 48, marginRight: 12, borderRadius: 20, overflow: 'hidden'},
  picture: {width: 48, height: 48},
  count: {...Fonts.type.base14, color: theme.isDarkMode ? Colors.darkSecondary : Colors.black54},
}));
