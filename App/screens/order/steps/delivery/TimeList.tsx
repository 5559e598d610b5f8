import type {DeliveryTimeGroup} from 'App/api/records/delivery';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Chips} from 'App/components/ui/buttons/Chips';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {FText} from 'App/components/ui/text/FText';
import type {IntervalOption} from 'App/helpers/delivery/deliveryChoice';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type ReactElement, type RefObject, useRef} from 'react';
import {type LayoutChangeEvent, type ScrollView, View} from 'react-native';

type TimeListProps = {
  hours: IntervalOption[];
  groups: readonly DeliveryTimeGroup[];
  chosen?: IntervalOption;
  onChoose: (hours: IntervalOption) => void;
  isVisible: boolean;
  onHide: () => void;
};

const HEADING_HEIGHT = 44;

/** Id of the server's group for deliveries at any time of the day. */
const ANY_TIME = 0;

/** Id of the section for time slots whose group is unknown. */
const WITHOUT_GROUP = -1;

type Section = Partial<DeliveryTimeGroup> & {hours: IntervalOption[]};

const getGroupId = (slot: IntervalOption) => slot.time_group_id ?? ANY_TIME;

/**
 * Groups the time slots by part of the day. Slots whose group isn't in `groups` come last. Only
 * deliveries to an address have groups.
 */
const getSections = (hours: IntervalOption[], groups: readonly DeliveryTimeGroup[]): Section[] => {
  const sections = groups.map(group => ({
    ...group,
    hours: hours.filter(slot => getGroupId(slot) === group.id),
  }));
  const groupIds = groups.map(({id}) => id);
  const otherHours = hours.filter(slot => !groupIds.includes(getGroupId(slot)));
  return [...sections, {hours: otherHours}].filter(section => section.hours.length > 0);
};

type GroupChipsProps = {groups: DeliveryTimeGroup[]; onPress: (groupId: number) => void};

const GroupChips = ({groups, onPress}: GroupChipsProps) => {
  const styles = useStyles();
  return (
    <View style={styles.chips}>
      {groups.map(({id, name}, index) => (
        <Chips
          key={id}
          title={name}
          type="square"
          item={id}
          // Chips only scroll to their group, so the selected one never changes.
          isSelected={id === ANY_TIME}
          onPress={onPress}
          testID={`chipItem-${index}`}
        />
      ))}
    </View>
  );
};

type TimeSlotsProps = {
  title?: string;
  slots: IntervalOption[];
  chosen?: IntervalOption;
  onChoose: (slot: IntervalOption) => void;
  onLayout: (event: LayoutChangeEvent) => void;
};

const TimeSlots = ({title, slots, chosen, onChoose, onLayout}: TimeSlotsProps) => (
  <View onLayout={onLayout} accessibilityRole="radiogroup" accessibilityLabel={title}>
    {slots.map(slot => (
      <BooleanRow
        key={slot.option}
        type="checkmark"
        title={slot.title ?? ''}
        description={slot.subtitle?.trim()}
        isChecked={slot === chosen}
        onCheckedChange={() => onChoose(slot)}
        testID={`time-${slot.option}`}
      />
    ))}
  </View>
);

export const TimeList = ({hours, groups, chosen, isVisible, onHide, ...props}: TimeListProps) => {
  const styles = useStyles();
  const list: RefObject<ScrollView | null> = useRef(null);
  /** Position of each group in the list, by the id of the group. */
  const offsets = useRef<Record<number, number>>({});
  const scrollTo = (groupId: number) => {
    const y = offsets.current[groupId];
    if (y !== undefined) {
      list.current?.scrollTo({y, animated: true});
    }
  };
  const choose = (slot: IntervalOption) => {
    props.onChoose(slot);
    onHide();
  };

  // Headings and slots are separate children of the list, because only direct children can be
  // sticky.
  const children: ReactElement[] = [];
  const headingIndices: number[] = [];
  const chips = groups.filter(({has_chips}) => has_chips);
  if (chips.length > 0) {
    children.push(<GroupChips key="chips" groups={chips} onPress={scrollTo} />);
  }
  for (const section of getSections(hours, groups)) {
    const {title, hours: slots} = section;
    const id = section.id ?? WITHOUT_GROUP;
    if (title) {
      headingIndices.push(children.length);
      children.push(
        <View key={`heading-${id}`} style={styles.heading}>
          <FText style={styles.title}>{title}</FText>
        </View>,
      );
    }
    children.push(
      <TimeSlots
        key={id}
        title={title}
        slots={slots}
        chosen={chosen}
        onChoose={choose}
        onLayout={({nativeEvent: {layout}}) => {
          // Subtract the height of the heading, so that the list scrolls to the heading above the
          // slots.
          offsets.current[id] = layout.y - (title ? HEADING_HEIGHT : 0);
        }}
      />,
    );
  }
  return (
    <CustomSwipeModal
      visible={isVisible}
      showHeader
      headerTitle="Время доставки"
      HeaderRightIcon={SheetClose}
      onPressHeaderRightButton={onHide}
      onHideModal={onHide}
    >
      <SheetScrollView
        ref={list}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        stickyHeaderIndices={headingIndices}
        testID="timeList"
      >
        {children}
      </SheetScrollView>
    </CustomSwipeModal>
  );
};

const useStyles = themed(theme => ({
  list: {paddingHorizontal: 16, paddingBottom: 24},
  chips: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingBottom: 8},
  heading: {height: HEADING_HEIGHT, justifyContent: 'center', backgroundColor: theme.background},
  title: {...Fonts.type.bold14, color: theme.textMuted},
}));
