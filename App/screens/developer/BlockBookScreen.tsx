import {requireDeveloper} from 'App/components/auth/requireRole';
import {ServerBlocks} from 'App/components/blocks/ServerBlocks';
import {BooleanRow} from 'App/components/ui/buttons/BooleanRow';
import {Button} from 'App/components/ui/buttons/Button';
import {CustomSwipeModal} from 'App/components/ui/sheet/CustomSwipeModal';
import {SheetClose} from 'App/components/ui/sheet/SheetClose';
import {SheetScrollView} from 'App/components/ui/sheet/SheetScrollView';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {blockBookSamples} from './samples/blockBookSamples';
import {useBlockTestStyles} from './useBlockTestStyles';

/** Shows complete samples of server-driven pages. Their blocks react to presses as usual. */
const BlockBookScreen = () => {
  const styles = useBlockTestStyles();
  const [selectedIndex, setSelectedIndex] = useState(0);
  const [isChoosing, setIsChoosing] = useState(false);
  const hide = () => setIsChoosing(false);
  const sample = blockBookSamples[selectedIndex];
  const blocks = <ServerBlocks key={selectedIndex} records={sample?.data.items} />;
  return (
    <View style={styles.page}>
      {sample?.withoutWrapper ? (
        <View style={fixed.page}>{blocks}</View>
      ) : (
        <KeyboardScrollView
          key={selectedIndex}
          style={fixed.page}
          contentContainerStyle={fixed.content}
          showsVerticalScrollIndicator={false}
        >
          {blocks}
        </KeyboardScrollView>
      )}
      <View style={fixed.bar}>
        <Button type="primaryS" title="Выбрать" onPress={() => setIsChoosing(true)} />
      </View>
      <CustomSwipeModal
        visible={isChoosing}
        onHideModal={hide}
        showHeader
        HeaderRightIcon={SheetClose}
        onPressHeaderRightButton={hide}
        accessibilityLabel="Закрыть"
      >
        <SheetScrollView style={fixed.list} contentContainerStyle={fixed.rows}>
          {blockBookSamples.map(({fixtureName}, index) => (
            <BooleanRow
              key={fixtureName}
              type="checkmark"
              title={fixtureName}
              isChecked={index === selectedIndex}
              onCheckedChange={() => setSelectedIndex(index)}
            />
          ))}
        </SheetScrollView>
      </CustomSwipeModal>
    </View>
  );
};

export default requireDeveloper(BlockBookScreen);

const fixed = StyleSheet.create({
  page: {flex: 1},
  content: {padding: 16},
  bar: {padding: 16},
  list: {height: 250},
  rows: {paddingHorizontal: 16, paddingBottom: 40},
});
