import {IvuAnalytics} from 'App/analytics/IvuAnalytics';
import type {ItemModifier, ItemVariant} from 'App/api/records/item';
import {ListCarousel} from 'App/components/ui/carousel/ListCarousel';
import {FText} from 'App/components/ui/text/FText';
import {usePressOrigin} from 'App/helpers/hooks/pressOrigin';
import {useAppSelector} from 'App/helpers/hooks/store';
import {getVariantId} from 'App/helpers/item/variants';
import {selectIsOffline} from 'App/store/stuff';
import {ApplicationStyles, LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {Metrics} from 'App/theme/Metrics';
import {themed} from 'App/theme/themed';
import {TouchableOpacity, View} from 'react-native';
import {ModifierItemView} from './ModifierItemView';

type ModifierGroupsProps = {
  groups: readonly ItemModifier[];
  /** Id of the item on screen. */
  itemId: number;
  /** Set while another variant loads. */
  isSwitching?: boolean;
  onItemSelected: (variantId: number) => void;
  onPressSizeTableLink: (url: string) => void;
};

type ModifierGroupProps = Omit<ModifierGroupsProps, 'groups'> & {group: ItemModifier};

/** Variants of one kind, such as all colours, in a carousel. */
const ModifierGroup = (props: ModifierGroupProps) => {
  const {itemId, isSwitching, onItemSelected, onPressSizeTableLink} = props;
  const {title, type, items = [], sizesTableUrl} = props.group;
  const {route} = usePressOrigin();
  const isOffline = useAppSelector(selectIsOffline);
  const styles = useStyles();

  const selectVariant = (variant: ItemVariant, position: number) => {
    const variantId = getVariantId(variant);
    // Accept a press on the current variant while another one loads: it cancels the change.
    if (variantId && (variantId !== itemId || isSwitching)) {
      onItemSelected(variantId);
      if (!isOffline) {
        const sid = variant.itemSid ?? variant.sid;
        IvuAnalytics.tabChoise(sid, position, title ? [title] : undefined, route);
      }
    }
  };

  const isCurrent = (variant: ItemVariant) => getVariantId(variant) === itemId;
  const hasCurrent = items.some(isCurrent);
  return (
    <View
      style={styles.group}
      accessibilityRole="radiogroup"
      accessibilityLabel={title}
      testID={title}
    >
      <View style={styles.header}>
        <FText style={styles.title}>{`${title ?? ''} (${items.length})`}</FText>
        {!!sizesTableUrl && (
          <TouchableOpacity
            hitSlop={Metrics.hitSlopSize}
            onPress={() => onPressSizeTableLink(sizesTableUrl)}
            accessibilityRole="link"
          >
            <FText style={styles.link}>Таблица размеров</FText>
          </TouchableOpacity>
        )}
      </View>
      <ListCarousel
        data={items}
        style={ApplicationStyles.layoutPadding}
        contentContainerStyle={styles.strip}
        renderItem={(variant, index) => (
          <ModifierItemView
            variant={variant}
            index={index}
            type={type}
            size={48}
            // Highlight the server's selection if the group doesn't contain the current variant.
            // This is possible until the groups of a new variant have loaded.
            isSelected={hasCurrent ? isCurrent(variant) : variant.selected}
            disabled={!variant.href}
            onPress={() => selectVariant(variant, index + 1)}
          />
        )}
        testID="modifiersCarousel"
      />
    </View>
  );
};

/** All variants of an item on its own page, with a carousel for each group. */
export const ModifierGroups = ({groups, ...props}: ModifierGroupsProps) =>
  groups.map((group, index) => (
    <ModifierGroup key={group.title ?? index} group={group} {...props} />
  ));

const useStyles = themed(theme => ({
  group: {paddingTop: 16},
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    marginBottom: 8,
    paddingHorizontal: LAYOUT_INDENT,
  },
  title: {...Fonts.type.bold14, color: theme.text},
  link: {...Fonts.type.bold14, color: theme.accent},
  // Space for the numbers on the variants, which stick out at the top.
  strip: {columnGap: 8, paddingTop: 4, paddingBottom: 8},
}));
