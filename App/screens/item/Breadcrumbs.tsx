import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {Breadcrumb} from 'App/api/records/item';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getBreadcrumbs} from 'App/helpers/item/items';
import {getInstance} from 'App/navigation/navigationHandle';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import {TitledSheet} from './TitledSheet';

/** Category of an item. Opens a list with this category, its parents and its siblings. */
export const Breadcrumbs = ({itemId, categoryId}: {itemId: number; categoryId?: number}) => {
  const styles = useStyles();
  const chain = useAppSelector(({catalog}) => catalog.breadcrumbs?.[itemId]);
  const [isOpen, setIsOpen] = useState(false);
  const {items = [], category} = getBreadcrumbs(chain && [chain], categoryId);
  if (!category?.name) {
    return <View style={styles.place} />;
  }

  const open = () => {
    setIsOpen(true);
    IvuAnalytics.openBreadcrumbs();
  };
  const openCategory = ({id, name = '', slug, level, ...crumb}: Breadcrumb) => {
    IvuAnalytics.clickBreadcrumbs(name);
    setIsOpen(false);
    getInstance()?.push('Category', {
      categoryId: id,
      title: name,
      fullSlug: slug,
      isBreadcrumbs: true,
      level,
      isItemList: crumb.is_leaf,
      isOnlyForLegalEntities: crumb.is_only_for_legal_entities,
    });
  };

  return (
    <>
      <TouchableOpacity
        style={[styles.place, styles.link]}
        onPress={open}
        accessibilityRole="button"
        accessibilityLabel={`Категория: ${category.name}`}
        testID={`breadCrumb-${category.id}`}
      >
        <FText style={styles.linkText}>{category.name}</FText>
      </TouchableOpacity>
      <TitledSheet title="Категории" isOpen={isOpen} onClose={() => setIsOpen(false)}>
        <SheetScrollView testID="categoryTree">
          {items.map(crumb => (
            <TouchableOpacity
              key={crumb.id}
              style={styles.row}
              onPress={() => openCategory(crumb)}
              accessibilityRole="link"
              accessibilityLabel={crumb.name}
              testID={`breadcrumb-${crumb.id}`}
            >
              <FText
                style={[
                  styles.name,
                  crumb.id === categoryId && Fonts.type.bold16,
                  {paddingLeft: 16 * (crumb.level - 1)},
                ]}
                numberOfLines={1}
              >
                {crumb.name}
              </FText>
            </TouchableOpacity>
          ))}
        </SheetScrollView>
      </TitledSheet>
    </>
  );
};

const useStyles = themed(theme => ({
  place: {height: 36},
  link: {justifyContent: 'center', alignSelf: 'flex-start'},
  linkText: {...Fonts.type.base14, color: theme.accent},
  row: {
    marginHorizontal: LAYOUT_INDENT,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderColor: theme.barBorder,
  },
  name: {...Fonts.type.base16, color: theme.textStrong},
}));
