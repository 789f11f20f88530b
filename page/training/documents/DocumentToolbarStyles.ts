/** The look of the buttons above a training document. The main button starts what the screen is made for. */
export const DocumentToolbarStyles = {
  commonBtnStyleGenerator: (isMain = false) => ({
    isSecondary: !isMain,
    // The bars set the distance between their buttons.
    style: { marginInline: 0 },
    wrapperStyle: { minWidth: isMain ? 120 : 0 },
    btnLabelStyle: { fontSize: 14 },
  }),
};
